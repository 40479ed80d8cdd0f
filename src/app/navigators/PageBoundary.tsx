import { useNavigation } from '@react-navigation/native';
import { Component, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { crashReporter } from '#/platform/vendors/crashReporter';
import { forgetAnswers } from '#/stores/userData';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

/**
 * A page that fails takes nothing else down: it can be left, or opened anew. What it has failed on may be an odd answer
 * that was kept, so all copies go, and it tries once more by itself.
 */
export class PageBoundary extends Component<{ children: ReactNode }> {
  override state = { hasFailed: false };
  private hasTriedAgain = false;

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown): void {
    crashReporter.captureException(error);
    forgetAnswers();
    if (this.hasTriedAgain) return;
    this.hasTriedAgain = true;
    this.setState({ hasFailed: false });
  }

  override render(): ReactNode {
    if (!this.state.hasFailed) return this.props.children;
    return <FailedPage onRetry={() => this.setState({ hasFailed: false })} />;
  }
}

/** Drawn with next to nothing: it comes with the first screen. */
function FailedPage({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  const isTab = useNavigation().getParent('tabs') !== undefined;
  return (
    <AppBackground>
      {!isTab && <WexlyHeader />}
      <View role="alert" style={styles.middle}>
        <Text style={styles.text}>{t('Something went wrong')}</Text>
        <Text role="button" onPress={onRetry} style={styles.button}>
          {t('Retry')}
        </Text>
      </View>
    </AppBackground>
  );
}

/** The look of `EmptyState`. */
const styles = ScaledSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: colors.textMuted },
  button: {
    ...textStyles.secondary,
    width: 200,
    paddingVertical: 10,
    borderRadius: 20,
    overflow: 'hidden',
    lineHeight: 20,
    textAlign: 'center',
    backgroundColor: colors.accent,
  },
});
