import ArrowUp from 'lucide-react-native/icons/arrow-up';
import Asterisk from 'lucide-react-native/icons/asterisk';
import Maximize from 'lucide-react-native/icons/maximize-2';
import type { ReactNode } from 'react';
import { Pressable, View } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { useStore } from 'zustand';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import { keepFocus } from '#/platform/keyboard/keepFocus';
import { inSeries } from '#/platform/touch/quickTaps';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import type { ChatInput } from './createChatInput';

interface Props {
  input: ChatInput;
  isFocused: boolean;
  /** In the place of the send button while there is nothing to send. */
  trailing?: ReactNode;
  onSend: () => void;
  /** Asks for the full-screen editor. */
  onExpand: () => void;
}

/** What lies over the end of the field. */
export function InputButtons({ input, isFocused, trailing, onSend, onExpand }: Props) {
  const { t } = useTranslation();
  const inputState = useStore(input, (state) => state.inputState);
  const hasText = useStore(input, ({ text }) => text.trim() !== '');
  const isColumn = isFocused && inputState === 'maxHeight';
  return (
    <View
      style={[styles.group, inputState !== 'single' && styles.tall, isColumn && styles.column]}
      {...keepFocus}
    >
      {isColumn && <IconButton icon={Maximize} label={t('Expand')} size={s(24)} onPress={onExpand} />}
      {isFocused && (
        <IconButton
          icon={Asterisk}
          label={t('Asterisks')}
          size={s(isColumn ? 24 : 32)}
          onPress={() => input.getState().insertAsterisks()}
        />
      )}
      {hasText || isColumn ? (
        <Animated.View style={appearing}>
          <SendButton onPress={onSend} />
        </Animated.View>
      ) : (
        trailing
      )}
    </View>
  );
}

const appearing: CSSAnimationProperties = {
  animationName: {
    from: { opacity: 0, transform: [{ scale: 0.6 }] },
    to: { opacity: 1, transform: [{ scale: 1 }] },
  },
  animationDuration: 150,
  animationTimingFunction: 'ease-out',
};

function SendButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const isBusy = useChatStore(
    ({ isSending, isVoiceCallReplyPending }) => isSending || isVoiceCallReplyPending,
  );
  return (
    <Pressable
      ref={inSeries('unasked')}
      role="button"
      aria-label={t('Send')}
      aria-busy={isBusy}
      hitSlop={10}
      onPress={onPress}
      style={({ pressed }) => [styles.send, (pressed || isBusy) && styles.faint]}
    >
      <Icon icon={ArrowUp} size={s(20)} color={colors.base} />
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  group: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    pointerEvents: 'box-none',
  },
  // Beside the middle of the first lines.
  tall: { bottom: 14 },
  column: { top: 4, bottom: 4, flexDirection: 'column', justifyContent: 'space-between', gap: 0 },
  send: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
  faint: { opacity: 0.5 },
});
