import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useAppWindow } from '#/platform/appWindow';
import { EmptyState } from '#/ui/EmptyState';
import { ImageSkeleton } from '#/ui/ImageSkeleton';
import { ScaledSheet } from '#/ui/ScaledSheet';
import { useLater } from '#/ui/useLater';
import { CardOutlines } from './HomeOutline';

/** The feed's cards while nothing is known of them. Most answers are there before the light over them would be. */
export function FeedSkeleton() {
  const isLate = useLater(1000);
  return (
    <View aria-busy>
      <CardOutlines>{isLate && <ImageSkeleton visible />}</CardOutlines>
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
  nobody: { alignItems: 'center', justifyContent: 'center' },
  ...ScaledSheet.create({
    notice: { paddingVertical: 32 },
    text: { color: 'rgba(255,255,255,0.5)', fontSize: 12, lineHeight: 18, textAlign: 'center' },
  }),
});
