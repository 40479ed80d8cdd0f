import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { Pressable, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useGenInspiration } from '#/chat/core/useGenInspiration';
import { useChatKey } from '#/chatdata/state/useChatKey';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { Blur } from '#/platform/drawing/Blur';
import { inSeries } from '#/platform/touch/quickTaps';
import { IconButton } from '#/ui/controls/IconButton';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { useTurningRefresh } from './useTurningRefresh';

interface Props {
  /** Closes the panel; the suggestions stay for the next time. */
  closeInspiration: () => void;
  /** Sends a text as the user's next message. */
  handleSend: (text: string) => void;
}

/** Replies that the user could give to the newest message: to send as they are, or to go on writing. */
export function GenInspiration({ closeInspiration, handleSend }: Props) {
  const { t } = useTranslation();
  const characterId = useChatKey();
  const { inspirations, isLoading, isInspInfinite, remainingInspirationCount, refreshInspiration } =
    useGenInspiration(characterId);

  const loadFirst = useEffectEvent(() => {
    if (!inspirations) void refreshInspiration(false);
  });
  useEffect(() => loadFirst(), []);

  function choose(text: string) {
    // The chat takes one thing at a time; the panel stays for when it is free.
    if (useChatStore.getState().isSending) return;
    handleSend(text);
    closeInspiration();
  }

  function edit(text: string) {
    AppEventEmitter.emit('setInputMessage', { characterId, text });
    closeInspiration();
  }

  return (
    <View style={styles.panel}>
      {isLoading && <Loading />}
      {!isLoading && !inspirations && <RefreshButton onPress={() => refreshInspiration()} />}
      {!isLoading &&
        inspirations?.map((text) => (
          <Card key={text} wide>
            <Pressable
              ref={inSeries('unasked')}
              role="button"
              onPress={() => choose(text)}
              style={styles.choice}
            >
              <Text style={styles.text}>{text.replace(/[\r\n]+/g, '')}</Text>
            </Pressable>
            <IconButton icon={SquarePen} label={t('Edit')} onPress={() => edit(text)} style={styles.edit} />
          </Card>
        ))}
      {!isInspInfinite && remainingInspirationCount !== -1 && (
        <Card>
          <Text style={[styles.text, styles.padded]}>
            {t('Free inspiration uses left').trimEnd()}{' '}
            <Text style={styles.count}>"{remainingInspirationCount}"</Text>{' '}
          </Text>
        </Card>
      )}
    </View>
  );
}

const Card = ({ wide = false, children }: { wide?: boolean; children: ReactNode }) => (
  <View style={[styles.card, wide && styles.wide]}>
    <Blur intensity={20} seeThrough />
    {children}
  </View>
);

function RefreshButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const refresh = useTurningRefresh(onPress);
  return (
    <Animated.View style={[styles.refresh, refresh.style]}>
      <IconButton icon={RotateCcw} label={t('Refresh')} onPress={refresh.press} />
    </Animated.View>
  );
}

const styles = ScaledSheet.create({
  panel: { alignItems: 'flex-start', gap: 8 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.shadeMedium,
  },
  wide: { width: '100%' },
  // All of the card but its button sends the text.
  choice: { flex: 1, padding: 12 },
  padded: { padding: 12 },
  edit: { marginRight: 8 },
  text: { fontSize: 12, lineHeight: 18, color: colors.text },
  count: { color: 'rgba(243, 162, 49, 1)' },
  refresh: { width: 32 },
});
