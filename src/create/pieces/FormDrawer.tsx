/*
 * Shows a form row's choices in a drawer with a confirm button in its footer. The drawer holds no
 * draft of the choice: the caller keeps it and takes it over in onConfirm.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Overlay } from '#/ui/overlays/Overlay';
import { WexlyDrawer } from '#/ui/overlays/WexlyDrawer';

interface Props {
  open: boolean;
  title: string;
  height?: number;
  /**
   * Called after a confirmation as well, so it can't be read as a cancel.
   */
  onClose: () => void;
  onConfirm: () => void;
  children: ReactNode;
}

/** A row's drawer, over the whole page. What is chosen in it counts only with "confirm". */
export function FormDrawer({ onConfirm, ...drawer }: Props) {
  const { t } = useTranslation();
  // Unmounting goes by useLinger, while the drawer itself still gets the plain open flag.
  if (!useLinger(drawer.open, 300)) return null;
  function confirm() {
    // Runs before onClose, so a caller that resets its draft on closing has already taken it over.
    onConfirm();
    drawer.onClose();
  }
  return (
    <Overlay>
      <WexlyDrawer
        {...drawer}
        fullScreen={false}
        backgroundGradient
        safeAreaBottom
        footer={
          <View style={styles.footer}>
            <WexlyButton text={t('confirm')} onPress={confirm} />
          </View>
        }
      />
    </Overlay>
  );
}

const styles = StyleSheet.create({ footer: { padding: 16 } });
