import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { forgetAnswers } from '#/stores/userData';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { SecondTry } from './SecondTry';

/**
 * A page that fails takes nothing else down: it can be left, or opened anew. What it has failed on may be an odd answer
 * that was kept, so all copies go.
 */
export const PageBoundary = ({ children }: { children: ReactNode }) => (
  <SecondTry forget={forgetAnswers} renderFailure={(retry) => <FailedPage onRetry={retry} />}>
    {children}
  </SecondTry>
);

/** Drawn with next to nothing: it comes with the first screen. */
function FailedPage({ onRetry }: { onRetry: () => void }) {
  const isTab = useNavigation().getParent('tabs') !== undefined;
  return (
    <AppBackground>
      {!isTab && <WexlyHeader />}
      <Failure onRetry={onRetry} />
    </AppBackground>
  );
}

export function Failure({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  return (
    <View role="alert" style={styles.middle}>
      <Text style={styles.text}>{t('Something went wrong')}</Text>
      <Text role="button" onPress={onRetry} style={styles.button}>
        {t('Retry')}
      </Text>
    </View>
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
