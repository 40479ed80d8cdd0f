import { Text, View } from 'react-native';
import { useChatColors } from '#/chat/view/useChatColors';
import { MessageRenderer } from '#/chat/view/words/MessageRenderer';
import { useTranslation } from '#/i18n/useTranslation';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { AnimationLoading } from './AnimationLoading';
import { bubbleLook, bubbleWidth } from './Bubble';
import type { VoiceCallEnd } from './useVoiceCallEnd';

/** The place in a conversation where a voice call ended. */
export function VoiceCallEndedBubble() {
  const { t } = useTranslation();
  return (
    <View style={styles.pill}>
      <Text style={styles.text}>{t('voice_call_ended')}</Text>
    </View>
  );
}

/** The same with what the character writes after the call. */
export function VoiceCallEndedRow({ chatKey, end }: { chatKey: string; end: VoiceCallEnd }) {
  const { bubbleBgColor, loadingBgColor, textNormalColor, textHighlightColor } = useChatColors(chatKey);
  return (
    <>
      <VoiceCallEndedBubble />
      {(end.isReplyLoading || !!end.reply) && (
        <View
          style={[
            styles.reply,
            bubbleLook('character', end.isReplyLoading ? loadingBgColor : bubbleBgColor, bubbleWidth(false)),
          ]}
        >
          {end.isReplyLoading ? (
            <AnimationLoading color={textHighlightColor} />
          ) : (
            <MessageRenderer
              text={end.reply}
              textNormalColor={textNormalColor}
              textHighlightColor={textHighlightColor}
            />
          )}
        </View>
      )}
    </>
  );
}

const styles = ScaledSheet.create({
  pill: {
    marginTop: 12,
    alignSelf: 'center',
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 14,
    backgroundColor: colors.scrim,
  },
  text: { ...textStyles.small, lineHeight: 20 },
  reply: { marginTop: 12, marginLeft: 10, alignSelf: 'flex-start' },
});
