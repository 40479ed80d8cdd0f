import { lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { colors } from '#/ui/colors';
import { ModalWindow } from '#/ui/ModalWindow';
import { useAuthStore } from '../useAuthStore';

// Most starts find somebody signed in.
const LoginPage = lazy(() => import('./LoginPage'));

/** Covers the whole app while it needs somebody to sign in. Each time it opens anew, with empty fields. */
export function LoginScreen() {
  const { t } = useTranslation();
  const open = useAuthStore((state) => state.loginModalOpen);
  return (
    <ModalWindow open={open} animationType="none" aria-label={t('Login')}>
      <View style={styles.ground}>
        <Suspense>
          <LoginPage />
        </Suspense>
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({ ground: { flex: 1, backgroundColor: colors.base } });
