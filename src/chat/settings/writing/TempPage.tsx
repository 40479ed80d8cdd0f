import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import useSWR from 'swr';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { SettingPage } from '#/chat/settings/frame/SettingPage';
import { useChatKind } from '#/chat/settings/frame/useChatKind';
import { useOwnSettings } from '#/chat/settings/frame/useOwnSettings';
import { useSaveAndLeave } from '#/chat/settings/frame/useSaveAndLeave';
import { useChatSetting } from '#/chat/settings/useChatSetting';
import { useChatKey } from '#/chatdata/state/useChatKey';
import { useTranslation } from '#/i18n/useTranslation';
import { getChatModels } from '#/net/catalogueApi';
import { WexlySlider } from '#/ui/controls/WexlySlider';
import { Awaited } from '#/ui/loading/Awaited';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { SliderPanel } from './SliderPanel';

/** How freely the model writes. */
export function TempPage() {
  const { t, language } = useTranslation();
  const characterId = useChatKey();
  const { isStory, color } = useChatKind(characterId);
  const settings = useOwnSettings(characterId, isStory);
  const config = useConfigPersistStore();
  const { saveSetting } = useChatSetting(characterId, isStory);
  const { isSaving, saveAndLeave } = useSaveAndLeave();
  const { data: models } = useSWR(
    { endpoint: '/chat_model/list', user_id: '0', language_code: language },
    () => getChatModels('0', language),
    { revalidateOnFocus: false },
  );
  const [chosen, setChosen] = useState<number>();
  const temperature = chosen ?? Number(isStory ? config.storyTempertaure : config.temperature);
  const [low, high] = isStory ? config.storyTemperatureRange : config.temperatureRange;

  function resetFunc() {
    const modelId = isStory ? config.storyModelId : config.modelId;
    const model = models?.find(({ text_model_id }) => text_model_id === modelId);
    if (model) setChosen(model.temperature);
  }

  return (
    <SettingPage
      title={t('Temperature')}
      color={color}
      action={{
        text: t('Save'),
        onPress: () => saveAndLeave(() => saveSetting({ temperature: chosen })),
      }}
      isSaving={isSaving}
    >
      <View style={styles.page}>
        {settings.isLoaded ? (
          <SliderPanel
            heading={
              <>
                <Text android_hyphenationFrequency="normal" style={styles.label}>
                  {t('Temperature')}
                </Text>
                <Pressable role="button" hitSlop={12} onPress={resetFunc} style={styles.reset}>
                  <Text style={styles.link}>{t('Reset')}</Text>
                </Pressable>
                <Text style={styles.value}>{temperature}</Text>
              </>
            }
            ends={[t('Rigid'), t('Creative')]}
          >
            <WexlySlider
              aria-label={t('Temperature')}
              min={Number(low) || 0.5}
              max={Number(high) || 1.5}
              value={temperature}
              onValueChange={setChosen}
            />
          </SliderPanel>
        ) : (
          <Awaited {...settings} />
        )}
        <Text style={styles.note}>
          {t('It will affect how characters feel like, the lower the more rigid characters are')}
        </Text>
        <Text style={styles.note}>
          {`${t('Too high temperature')} ${t('(temperature > 1)')} ${t('settings may negatively impact response quality')}.`}
        </Text>
      </View>
    </SettingPage>
  );
}

const styles = ScaledSheet.create({
  page: { padding: 12, gap: 10 },
  label: { ...textStyles.body, flexShrink: 1 },
  reset: { marginLeft: 10, paddingLeft: 10, borderLeftWidth: 1, borderColor: colors.outline },
  link: { fontSize: 13, color: colors.accentLight },
  value: { ...textStyles.body, flexGrow: 1, textAlign: 'right' },
  note: { marginHorizontal: 4, fontSize: 12, lineHeight: 17, color: colors.textSecondary },
});
