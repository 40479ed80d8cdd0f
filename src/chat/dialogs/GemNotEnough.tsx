import { useNavigation } from '@react-navigation/native';
import { useTranslation } from '#/i18n/useTranslation';
import CommonNoticeModal from '#/ui/overlays/CommonNoticeModal';
import { navigateToMoreWaysToEarnGemsEntry } from '#/wallet/gemEntry';

interface Props {
  open: boolean;
  onClose: () => void;
  /** New users are also shown the way to models that cost nothing, for this chat. */
  newUserIn?: string;
}

/** Tells that the user's gems do not cover something, and where there are more. */
export function GemNotEnough({ open, onClose, newUserIn }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation();

  function earnGems() {
    onClose();
    navigateToMoreWaysToEarnGemsEntry(navigation);
  }

  function chooseModel(characterId: string) {
    onClose();
    navigation.navigate('ChatDetail', {
      screen: 'ChooseModel',
      params: { characterId, has_free_model: 'true' },
    });
  }

  return (
    <CommonNoticeModal
      open={open}
      // The mark never stands on a line of its own.
      title={t("You've run out of gems !").replace(' !', '\u00a0!')}
      description={t(newUserIn ? 'Complete quests to earn free gems' : 'Check in daily to earn Wexly Gems!')}
      confirmButtonText={t('Earn Gems')}
      onConfirm={earnGems}
      showActionButton={!!newUserIn}
      actionButtonText={t('Choose Model')}
      onAction={() => newUserIn && chooseModel(newUserIn)}
      onClose={onClose}
    />
  );
}
