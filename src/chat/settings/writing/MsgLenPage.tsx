import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { SettingPage } from '#/chat/settings/frame/SettingPage';
import { SwitchRow } from '#/chat/settings/frame/SwitchRow';
import { useChatKind } from '#/chat/settings/frame/useChatKind';
import { useOwnSettings } from '#/chat/settings/frame/useOwnSettings';
import { useSaveAndLeave } from '#/chat/settings/frame/useSaveAndLeave';
import { useChatSetting } from '#/chat/settings/useChatSetting';
import { useChatKey } from '#/chatdata/state/useChatKey';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { WexlySlider } from '#/ui/controls/WexlySlider';
import { Awaited } from '#/ui/loading/Awaited';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { InfoButton } from './InfoButton';
import { SliderPanel } from './SliderPanel';

const fading: CSSTransitionProperties = { transitionProperty: 'opacity', transitionDuration: 200 };

/** The longest reply, in words, or the model's own choice. */
export function MsgLenPage() {
  const { t } = useTranslation();
  const characterId = useChatKey();
  const { color } = useChatKind(characterId);
  const settings = useOwnSettings(characterId, false);
  const { minReplyLength: min, maxReplyLength: max, messageLength, autoMsgLength } = useConfigPersistStore();
  const { saveSetting } = useChatSetting(characterId, false);
  const { isSaving, saveAndLeave } = useSaveAndLeave();
  const [chosen, setChosen] = useState<{ messageLength?: number; autoMsgLength?: boolean }>({});
  const isAuto = chosen.autoMsgLength ?? autoMsgLength;
  const words = isAuto ? Math.round((min + max) / 2) : (chosen.messageLength ?? Number(messageLength));

  const handleSave = () =>
    saveSetting({ message_length: chosen.messageLength, auto_msg_length: chosen.autoMsgLength });

  return (
    <SettingPage
      title={t('Reply Message Length')}
      color={color}
      action={{ text: t('Save'), onPress: () => saveAndLeave(handleSave) }}
      isSaving={isSaving}
    >
      {settings.isLoaded ? (
        <View style={styles.page}>
          <View>
            <SliderPanel
              heading={
                <>
                  <Text style={styles.title}>{t('Max Reply Message Length (words)')}</Text>
                  <InfoButton text={t('Longer responses use more tokens and cost more gems.')} />
                </>
              }
              ends={[min, max]}
            >
              <WexlySlider
                aria-label={t('Max Reply Message Length (words)')}
                min={min}
                max={max}
                value={words}
                disabled={isAuto}
                onValueChange={(value) => setChosen({ ...chosen, messageLength: value })}
                color={isAuto ? colors.surfaceBright : 'white'}
                handlerRender={() => <View style={[styles.knob, isAuto && styles.grey]} />}
                showTip
                toolTipRender={(value) => <Text style={styles.tip}>{isAuto ? t('Auto') : value}</Text>}
              />
            </SliderPanel>
            <Animated.View style={[styles.veil, { opacity: isAuto ? 0.25 : 0 }, fading]} />
          </View>
          <WexlyCell.Group>
            <SwitchRow
              title={t('Auto Message Length')}
              value={isAuto}
              onChange={(on) => setChosen({ autoMsgLength: on })}
            >
              <InfoButton
                text={t(
                  'Enabling this allows the model to determine the ideal response length based on context, focusing on quality instead of length.',
                )}
              />
            </SwitchRow>
          </WexlyCell.Group>
        </View>
      ) : (
        <Awaited {...settings} />
      )}
    </SettingPage>
  );
}

const styles = ScaledSheet.create({
  page: { padding: 12, gap: 12 },
  title: { ...textStyles.small, flexShrink: 1 },
  knob: { flex: 1, backgroundColor: 'white' },
  grey: { backgroundColor: '#8A8A8A' },
  tip: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
    fontSize: 12,
    color: colors.text,
    backgroundColor: colors.scrim,
  },
  veil: { ...StyleSheet.absoluteFill, borderRadius: 8, backgroundColor: 'black', pointerEvents: 'none' },
});
