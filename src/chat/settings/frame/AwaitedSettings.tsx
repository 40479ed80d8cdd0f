import { View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { EmptyState } from '#/ui/loading/EmptyState';
import { Loading } from '#/ui/loading/Loading';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

/** Stands in place of the controls, which would else show another chat's values. */
export function AwaitedSettings({ hasFailed, retry }: { hasFailed: boolean; retry: () => void }) {
  const { t } = useTranslation();
  return (
    <View style={styles.block}>
      {hasFailed ? (
        <EmptyState
          hasFailed
          text={t("We can't reach Wexly right now.")}
          actionText={t('Retry')}
          onAction={retry}
        />
      ) : (
        <Loading />
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  block: { alignItems: 'center', paddingVertical: 40 },
});
