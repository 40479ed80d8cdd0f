/** The three places of the chat bar that can be held to talk. */
import KeyboardIcon from 'lucide-react-native/icons/keyboard';
import Mic from 'lucide-react-native/icons/mic';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStore } from 'zustand';
import type { ChatInput } from '#/chat/input/createChatInput';
import { useTranslation } from '#/i18n/useTranslation';
import { Blur } from '#/platform/drawing/Blur';
import { IconButton } from '#/ui/controls/IconButton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { HoldToTalkGesture } from '#/voice/recording/HoldToTalkGesture';
import type { VoiceInput } from './useVoiceInput';

/** A tap goes over to voice mode. While somebody types it is no more than that. */
export function MicButton({ voice, isFocused }: { voice: VoiceInput; isFocused: boolean }) {
  const { t } = useTranslation();
  const button = <IconButton icon={Mic} label={t('Voice input')} size={s(32)} onPress={voice.toVoiceMode} />;
  if (isFocused) return button;
  return (
    <HoldToTalkGesture {...voice.area} longPressDelay={150}>
      {button}
    </HoldToTalkGesture>
  );
}

interface FieldProps {
  voice: VoiceInput;
  input: ChatInput;
  onPress: () => void;
}

/** Over the field while it is empty. During a reply nobody can talk, but anybody may begin to type. */
export function FieldHoldArea({ voice, input, onPress }: FieldProps) {
  const isEmpty = useStore(input, ({ text }) => text === '');
  if (!isEmpty || voice.isSending) return null;
  return (
    <HoldToTalkGesture
      {...voice.area}
      longPressDelay={500}
      onShortPress={onPress}
      style={[StyleSheet.absoluteFill, styles.overField]}
    />
  );
}

/** Stands in the field's place in voice mode. */
export function VoiceBox({ voice, trailing }: { voice: VoiceInput; trailing: ReactNode }) {
  const { t } = useTranslation();
  return (
    <View style={styles.box}>
      <Blur intensity={15} seeThrough />
      <HoldToTalkGesture {...voice.area} style={styles.hold}>
        <View style={styles.counterweight} />
        <Text style={[styles.label, voice.isSending && styles.waiting]}>{t('Hold to talk')}</Text>
      </HoldToTalkGesture>
      <View style={styles.buttons}>
        <IconButton icon={KeyboardIcon} label={t('Keyboard')} size={s(32)} onPress={voice.toTextMode} />
        {trailing}
      </View>
    </View>
  );
}

const styles = ScaledSheet.create({
  overField: { right: 82, zIndex: 2 },
  box: {
    flex: 1,
    minHeight: 40,
    borderRadius: 28,
    overflow: 'hidden',
    backgroundColor: colors.surfaceBright,
  },
  hold: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingLeft: 12,
    paddingRight: 78,
  },
  // Keeps the label in the middle of the box, and gives way to one that needs the room.
  counterweight: { width: 66, flexShrink: 1 },
  label: { ...textStyles.body, maxWidth: '100%', flexShrink: 0, fontWeight: '600', textAlign: 'center' },
  waiting: { color: colors.textMuted },
  buttons: { position: 'absolute', right: 4, bottom: 4, flexDirection: 'row', gap: 6 },
});
