import type { StyleProp, ViewStyle } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { EmptyState } from './EmptyState';

/** Stands where something could not be loaded, so that nobody takes it for empty. */
export function Unreachable({ onRetry, style }: { onRetry: () => unknown; style?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation();
  return (
    <EmptyState
      hasFailed
      text={t("We can't reach Wexly right now.")}
      actionText={t('Retry')}
      onAction={() => onRetry()}
      style={style}
    />
  );
}
