import { useState } from 'react';
import { Pressable, ScrollView, Text, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';
import { sendDislike } from '#/chat/view/controls/rateReply';
import { ChatFeedbackMediaOptions, ChatFeedbackTextOptions } from '#/chatdata/chatConstants';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatKey } from '#/chatdata/state/useChatKey';
import { MsgFeedbackType } from '#/chatdata/types';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { inSeries } from '#/platform/touch/quickTaps';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyCheckBox } from '#/ui/controls/WexlyCheckBox';
import { darken, hexToRgba } from '#/ui/theme/colorMath';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { toastFailure } from '#/ui/toasts/toastFailure';

const forms = {
  content: { heading: i18nKey('Dialogue'), reasons: ChatFeedbackTextOptions, flag: MsgFeedbackType.Dislike },
  media: { heading: i18nKey('Image'), reasons: ChatFeedbackMediaOptions, flag: MsgFeedbackType.DislikeImage },
};

/** Asks what is wrong with a reply, a picture or a video. It stands in the chat's drawer, below its picture. */
export function ChatFeedback({ type, onClose }: { type: keyof typeof forms; onClose: () => void }) {
  const { t } = useTranslation();
  const chatKey = useChatKey();
  const { isStory, imgPrimaryColor: color } = useStore(getChatPreloadCache(chatKey));
  const { heading, reasons, flag } = forms[type];
  const [chosen, setChosen] = useState<string[]>([]);
  const [details, setDetails] = useState('');
  const [isSending, start] = useOneAtATime();
  const covered = Math.max(useKeyboard().keyboardHeight, useSafeAreaInsets().bottom);

  const toggle = (reason: string) =>
    setChosen(chosen.includes(reason) ? chosen.filter((other) => other !== reason) : [...chosen, reason]);

  const submit = (isAwaited: () => boolean) =>
    sendDislike({ chatKey, isStory }, flag, chosen, details).then(
      () => isAwaited() && onClose(),
      (error) => toastFailure(error, i18nKey("We can't reach Wexly right now.")),
    );

  return (
    <View style={[styles.form, { paddingBottom: covered }]}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
        <Text role="heading" style={styles.title}>
          {t('Feedback')}
        </Text>
        <View style={[styles.box, { backgroundColor: hexToRgba(color, 0.8) }]}>
          <Text style={styles.label}>{t(heading)}</Text>
          <View style={styles.reasons}>
            {reasons.map((reason) => (
              <Pressable
                key={reason}
                role="checkbox"
                aria-checked={chosen.includes(reason)}
                onPress={() => toggle(reason)}
                style={styles.reason}
              >
                <WexlyCheckBox size={16} checked={chosen.includes(reason)} label={t(reason)} />
              </Pressable>
            ))}
          </View>
        </View>
        <Text style={styles.label}>{t('Additional details')}</Text>
        <TextInput
          aria-label={t('Additional details')}
          multiline
          value={details}
          onChangeText={setDetails}
          placeholder={t('optional')}
          placeholderTextColor={colors.textMuted}
          style={[styles.box, styles.details]}
        />
      </ScrollView>
      <View style={[styles.bar, !!color && { backgroundColor: color }]}>
        <WexlyButton
          ref={inSeries('unasked')}
          block
          text={t('Submit')}
          primaryColor={darken(color)}
          loading={isSending}
          onPress={() => start(submit)}
        />
      </View>
    </View>
  );
}

const styles = ScaledSheet.create({
  form: { flex: 1 },
  body: { gap: 12, padding: 16, paddingTop: 260 },
  title: textStyles.title,
  label: textStyles.label,
  box: { padding: 12, borderRadius: 12, borderWidth: 1, borderColor: colors.outline },
  reasons: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 4, marginBottom: -4 },
  reason: { width: '50%', justifyContent: 'center', paddingVertical: 12 },
  details: { ...textStyles.body, height: 115, textAlignVertical: 'top' },
  bar: { paddingHorizontal: 16, paddingVertical: 12 },
});
