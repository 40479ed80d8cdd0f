import X from 'lucide-react-native/icons/x';
import { type ReactNode, useEffect } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { RelationshipErrorView } from '#/media/reveal/RelationshipErrorView';
import { ViewerGround } from '#/media/reveal/ViewerGround';
import type { ViewerErrorConfig } from '#/stores/useChatModalStore';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyHeaderLayout } from '#/ui/controls/WexlyHeaderLayout';
import { Backdrop } from '#/ui/overlays/Backdrop';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { ToastHost } from '#/ui/toasts/ToastHost';
import { refreshWallet } from '#/wallet/useUserWallet';

interface Props {
  label: string;
  /** The label stands in the header. */
  isTitled?: boolean;
  /** A tap beside the content closes the viewer too. */
  closesOnGround?: boolean;
  onClose: () => void;
  /** Shown in place of everything else. */
  failure?: ViewerErrorConfig;
  children: ReactNode;
  /** Lies over the whole window. */
  cover?: ReactNode;
}

/** The dark window in which a reward is shown. */
export function ViewerWindow({ label, isTitled, closesOnGround, onClose, failure, children, cover }: Props) {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  // It tells of gems that the user has been given.
  const isFailed = !!failure;
  useEffect(() => {
    if (isFailed) void refreshWallet();
  }, [isFailed]);
  return (
    <ModalWindow open onRequestClose={onClose} aria-label={label} front={<ToastHost />}>
      {failure ? (
        <RelationshipErrorView {...failure} onClose={onClose} />
      ) : (
        <>
          <ViewerGround />
          {closesOnGround && <Backdrop onPress={onClose} />}
          <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
            <WexlyHeaderLayout
              height={44}
              paddingHorizontal={16}
              center={isTitled && <Text style={styles.title}>{label}</Text>}
              right={[<IconButton key="close" icon={X} label={t('Close')} onPress={onClose} />]}
            />
            {children}
          </View>
          {cover}
        </>
      )}
    </ModalWindow>
  );
}

/** Says where the reward can be found again. */
export function ViewerTip() {
  const { t } = useTranslation();
  return <Text style={styles.tip}>{t("🔔Tip: You'll find it later on the character's main page.")}</Text>;
}

const styles = ScaledSheet.create({
  page: { flex: 1, pointerEvents: 'box-none' },
  title: textStyles.large,
  tip: { fontSize: 12, color: colors.textSoft, textAlign: 'center' },
});
