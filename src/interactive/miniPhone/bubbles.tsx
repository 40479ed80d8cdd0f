import CheckCheck from 'lucide-react-native/icons/check-check';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import LoaderCircle from 'lucide-react-native/icons/loader-circle';
import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { replaceCharIntroductionPlaceHolders } from '#/chat/text/replaceCharIntroductionPlaceHolders';
import { AnimationLoading } from '#/chat/view/rows/AnimationLoading';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import { LoopingView } from '#/platform/drawing/LoopingView';
import { Icon } from '#/ui/icons/Icon';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { CardIconVoice } from '#/voice/CardIconVoice';
import { useCharacterVoice } from '#/voice/useCharacterVoice';
import { VoicePlayingIcon } from '#/voice/VoicePlayingIcon';
import { isVoiceMessage } from './messages';
import { type BubbleColors, userColors } from './palette';
import type { MiniPhoneMessage } from './types';

interface Props {
  characterId: string;
  message: MiniPhoneMessage;
  /** Of the character. */
  palette: BubbleColors;
  onResend: (message: MiniPhoneMessage) => void;
}

export function MiniPhoneMessageBubble({ characterId, message, palette, onResend }: Props) {
  const characterName = useStore(getChatPreloadCache(characterId), ({ nickname }) => nickname ?? '');
  const isUser = message.sender_type === 'user';
  const { ground, text: color } = isUser ? userColors : palette;
  const isRecognising = message.localPendingStage === 'asr';

  function content() {
    if (isRecognising) return <AnimationLoading color={color} />;
    if (isVoiceMessage(message) || message.audio_url)
      return <MiniPhoneVoiceBubble message={message} color={color} />;
    const said = replaceCharIntroductionPlaceHolders(String(message.content ?? ''), characterName);
    return <Text style={[styles.text, { color }]}>{maskTextWithPlatform(said)}</Text>;
  }

  return (
    <View testID={isUser ? 'sent' : 'received'} style={[styles.row, isUser && styles.userRow]}>
      {isUser && !isRecognising && (
        <StatusMark status={message.localStatus} onResend={() => onResend(message)} />
      )}
      <Bubble ground={ground} isUser={isUser}>
        {content()}
      </Bubble>
    </View>
  );
}

export const MiniPhoneLoadingBubble = ({ palette }: { palette: BubbleColors }) => (
  <View style={styles.row}>
    <Bubble ground={palette.ground}>
      <AnimationLoading color={palette.text} />
    </Bubble>
  </View>
);

export const TimeChip = ({ label }: { label: string }) => (
  <View style={styles.time}>
    <Text style={styles.timeText}>{label}</Text>
  </View>
);

const Bubble = ({ ground, isUser, children }: { ground: string; isUser?: boolean; children: ReactNode }) => (
  <View
    style={[styles.bubble, isUser ? styles.userBubble : styles.characterBubble, { backgroundColor: ground }]}
  >
    {children}
  </View>
);

function StatusMark({ status, onResend }: { status: MiniPhoneMessage['localStatus']; onResend: () => void }) {
  const { t } = useTranslation();
  if (status === 'failed') {
    return (
      <Pressable role="button" aria-label={t('Resend')} hitSlop={10} onPress={onResend}>
        <Icon icon={CircleAlert} size={s(16)} color={colors.errorText} />
      </Pressable>
    );
  }
  if (!status) return <Icon icon={CheckCheck} size={s(16)} color={colors.textMuted} />;
  return (
    <LoopingView
      role="progressbar"
      aria-label={t('Loading')}
      from="rotate(0deg)"
      to="rotate(360deg)"
      duration={900}
    >
      <Icon icon={LoaderCircle} size={s(16)} color={colors.textMuted} />
    </LoopingView>
  );
}

function MiniPhoneVoiceBubble({ message, color }: { message: MiniPhoneMessage; color: string }) {
  const { t } = useTranslation();
  const { isLoading, isPlaying, startWithUrl, stop } = useCharacterVoice(
    `mini-phone-${message.sequence}`,
    message.content ?? '',
  );
  const seconds = Math.ceil(Math.max(0, Number(message.audio_duration) || 0));

  function toggle() {
    if (message.audio_url && !isLoading) void (isPlaying ? stop() : startWithUrl(message.audio_url));
  }

  function icon() {
    if (isLoading) return <ActivityIndicator aria-label={t('Loading')} size={16} color={color} />;
    return isPlaying ? (
      <VoicePlayingIcon size={16} fill={color} />
    ) : (
      <CardIconVoice size={16} stroke={color} />
    );
  }

  return (
    <Pressable
      role="button"
      aria-label={`${t(isPlaying ? 'Stop' : 'Play')} ${seconds}"`}
      hitSlop={12}
      onPress={toggle}
      style={({ pressed }) => [styles.voice, pressed && styles.pressed]}
    >
      {icon()}
      <Text style={[styles.seconds, { color }]}>{`${seconds}"`}</Text>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 16, paddingBottom: 12 },
  userRow: { justifyContent: 'flex-end' },
  bubble: { flexShrink: 1, maxWidth: '80%', paddingHorizontal: 14, paddingVertical: 12, borderRadius: 10 },
  userBubble: { borderTopRightRadius: 2 },
  characterBubble: { borderTopLeftRadius: 2 },
  text: { fontSize: 14, lineHeight: 18 },
  voice: { minWidth: 76, flexDirection: 'row', alignItems: 'center', gap: 4 },
  pressed: { opacity: 0.88 },
  seconds: { fontSize: 12, lineHeight: 18 },
  time: {
    alignSelf: 'center',
    marginTop: 6,
    marginBottom: 18,
    paddingHorizontal: 12,
    paddingVertical: 2,
    borderRadius: 23,
    backgroundColor: colors.shadeMedium,
  },
  timeText: { ...textStyles.body, lineHeight: 20 },
});
