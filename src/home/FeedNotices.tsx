import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useLater } from '#/lib/useLater';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { EmptyState } from '#/ui/loading/EmptyState';
import { ImageSkeleton } from '#/ui/loading/ImageSkeleton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { CARD_GAP, cardStyle, FEED_PADDING } from './feedLayout';

const places = ['a', 'b', 'c', 'd', 'e', 'f'];

/** The feed's cards while nothing is known of them. Most answers are there before the light over them would be. */
export function FeedSkeleton() {
  const isLate = useLater(1000);
  return (
    <View aria-busy style={[styles.cards, { paddingHorizontal: FEED_PADDING }]}>
      {places.map((place) => (
        <View key={place} style={[styles.column, { paddingHorizontal: CARD_GAP / 2 }]}>
          <View style={[cardStyle, styles.card]}>
            <ImageSkeleton visible={isLate} />
          </View>
        </View>
      ))}
    </View>
  );
}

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
  const isSettled = useLater(50);
  return (
    <View style={[styles.nobody, { height: height / 2 }]}>
      {isSettled && <Text style={styles.text}>{t("Empty. You haven't followed anyone yet.")}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap' },
  column: { width: '50%' },
  card: { overflow: 'hidden', backgroundColor: colors.surface },
  nobody: { alignItems: 'center', justifyContent: 'center' },
  ...ScaledSheet.create({
    notice: { paddingVertical: 32 },
    text: { color: colors.textMuted, fontSize: 12, lineHeight: 18, textAlign: 'center' },
  }),
});
