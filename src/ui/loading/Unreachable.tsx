import type { StyleProp, ViewStyle } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { ApiResponseError } from '#/net/apiResponse';
import { EmptyState } from './EmptyState';

interface Props {
  onRetry: () => unknown;
  /** A refusal is told in the service's own words. */
  error?: unknown;
  style?: StyleProp<ViewStyle>;
}

/** Stands where something could not be loaded, so that nobody takes it for empty. */
export function Unreachable({ onRetry, error, style }: Props) {
  const { t } = useTranslation();
  return (
    <EmptyState
      hasFailed
      text={(error instanceof ApiResponseError && error.message) || t("We can't reach Wexly right now.")}
      actionText={t('Retry')}
      onAction={() => onRetry()}
      style={style}
    />
  );
}
