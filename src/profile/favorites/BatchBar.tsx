import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { batchUnfollowCharacters } from '#/profile/profileApi';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Overlay } from '#/ui/overlays/Overlay';
import { colors } from '#/ui/theme/colors';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { useBackHandler } from '#/ui/useBackHandler';
import { tellFailedRemoval } from './favoriteRules';
import { UnfavoriteConfirmModal } from './UnfavoriteConfirmModal';

interface Props {
  selection: string[];
  onExit: () => void;
}

/** Floats above everything while favourites are being chosen for removal. */
export function BatchBar({ selection, onExit }: Props) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const [step, setStep] = useState<'choosing' | 'asking' | 'removing'>('choosing');
  useBackHandler(true, onExit);

  async function handleBatchUnfavorite() {
    setStep('removing');
    await batchUnfollowCharacters(selection).catch((error) =>
      tellFailedRemoval('Batch unfavorite failed:', error),
    );
    onExit();
  }

  return (
    <>
      <Overlay>
        <View style={[styles.bar, { paddingBottom: bottom + 10 }]}>
          <WarmGradient />
          <WexlyButton
            text={t('Exit')}
            onPress={onExit}
            style={[styles.button, styles.exit]}
            textStyle={styles.label}
          />
          <WexlyButton
            text={t('Batch Delete')}
            disabled={selection.length === 0}
            disabledStyleMode="opacity"
            onPress={() => setStep('asking')}
            style={styles.button}
            textStyle={styles.label}
            disabledTextStyle={styles.label}
          />
        </View>
      </Overlay>
      {step !== 'choosing' && (
        <UnfavoriteConfirmModal
          loading={step === 'removing'}
          onClose={() => setStep('choosing')}
          onConfirm={handleBatchUnfavorite}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 12,
    padding: 12,
  },
  button: { width: 169, flexShrink: 1 },
  exit: { backgroundColor: colors.surfaceHigh },
  label: { fontSize: 15, color: colors.text },
});
