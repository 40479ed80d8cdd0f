import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useAppWindow } from '#/platform/appWindow';
import { EmptyState } from '#/ui/EmptyState';
import { ImageSkeleton } from '#/ui/ImageSkeleton';
import { ScaledSheet } from '#/ui/ScaledSheet';
import { CARD_GAP, cardStyle } from './feedLayout';

const places = ['a', 'b', 'c', 'd', 'e', 'f'];

/** The feed's cards while nothing is known of them. */
export const FeedSkeleton = () => (
  <View style={styles.grid} aria-busy>
    {places.map((place) => (
      <View key={place} style={styles.column}>
        <View style={[cardStyle, styles.card]}>
          <ImageSkeleton visible />
        </View>
      </View>
    ))}
  </View>
);

/** Stands where cards would, while the service doesn't answer. The feed goes on by itself once it does. */
export function ConnectionNotice({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  return (
    <EmptyState
      hasFailed
      text={t("We can't reach Wexly right now. We'll keep trying.")}
      actionText={t('Retry')}
      onAction={onRetry}
      style={styles.notice}
    />
  );
}

/** Waits for a moment: a list that starts anew is empty in between. */
export function NobodyFollowed() {
  const { t } = useTranslation();
  const { height } = useAppWindow();
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setSettled, 50, true);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={[styles.nobody, { height: height / 2 }]}>
      {isSettled && <Text style={styles.text}>{t("Empty. You haven't followed anyone yet.")}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  column: { width: '50%', paddingHorizontal: CARD_GAP / 2 },
  card: { overflow: 'hidden' },
  nobody: { alignItems: 'center', justifyContent: 'center' },
  ...ScaledSheet.create({
    notice: { paddingVertical: 32 },
    text: { color: 'rgba(255,255,255,0.5)', fontSize: 12, lineHeight: 18, textAlign: 'center' },
  }),
});
