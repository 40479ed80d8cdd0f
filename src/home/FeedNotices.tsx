import { StyleSheet, Text, View } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useSessionStore } from '#/account/useSessionStore';
import { useTranslation } from '#/i18n/useTranslation';
import { useAskedAnew } from '#/lib/useAskedAnew';
import { useLater } from '#/lib/useLater';
import { HomeGender } from '#/net/appConstants';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { useUserStore } from '#/stores/useUserStore';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { EmptyState } from '#/ui/loading/EmptyState';
import { ImageSkeleton } from '#/ui/loading/ImageSkeleton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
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

/** The same, below cards that are there already: none of them moves, and it's in sight however far they were read. */
export function ConnectionBar({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  return (
    <View role="alert" style={styles.bar}>
      <Text style={styles.barText}>{t("We can't reach Wexly right now. We'll keep trying.")}</Text>
      <WexlyButton text={t('Retry')} onPress={onRetry} style={styles.retry} textStyle={styles.retryText} />
    </View>
  );
}

/** Whom the user follows may have made nothing, or nothing that the filter lets through. */
export function NothingFollowed() {
  const { t } = useTranslation();
  const { height } = useAppWindow();
  const hasGender = useConfigPersistStore(({ gender }) => !!HomeGender[gender as keyof typeof HomeGender]);
  // Both formats together leave nobody out.
  const hasFormat = useSessionStore(({ selectedTags }) => selectedTags.contentTypes.length === 1);
  const userId = useUserStore((state) => state.userId);
  // A list that starts anew is empty for a moment.
  const isSettled = useLater(50);
  const { data: stats, error } = useAskedAnew(isSettled && userId, async (user_id) => {
    const { getFollowerInfo } = await import('#/profile/profileApi');
    return getFollowerInfo({ user_id });
  });

  function text() {
    if (stats !== undefined && !stats?.followers_count) return t("Empty. You haven't followed anyone yet.");
    return hasGender || hasFormat ? t('No characters match your filters') : t('No Character');
  }

  return (
    <View style={[styles.nobody, { height: height / 2 }]}>
      {(stats !== undefined || error) && <Text style={styles.text}>{text()}</Text>}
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
    bar: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8, paddingHorizontal: 12 },
    barText: { ...textStyles.secondary, flex: 1, lineHeight: 20 },
    retry: { height: 40, paddingHorizontal: 20 },
    retryText: { fontSize: 14 },
    text: { color: colors.textMuted, fontSize: 12, lineHeight: 18, textAlign: 'center' },
  }),
});
