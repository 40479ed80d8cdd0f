import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import { useState } from 'react';
import { Pressable, Text } from 'react-native';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { logFailure } from '#/net/logFailure';
import { sendOnce } from '#/net/sendOnce';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { resetCharacterRelationship } from '#/relationship/relationshipApi';
import { refreshRedDotStatus } from '#/relationship/useRedDotStatus';
import { refreshRewardList } from '#/relationship/useRewardList';
import { Icon } from '#/ui/icons/Icon';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { showToast } from '#/ui/toasts/showToast';

interface Props {
  characterId: string;
  refreshChatHistory: () => Promise<unknown>;
  onDone: () => void;
}

async function startAgain({ characterId, refreshChatHistory }: Props) {
  await sendOnce(`reset relationship ${characterId}`, () => resetCharacterRelationship(characterId));
  const chat = getChatPreloadCache(characterId).getState();
  chat.clearInspirationData();
  chat.setLatestMedia(null, null, null, null, null, null);
  await Promise.allSettled([
    refreshChatHistory(),
    refreshRewardList(characterId),
    refreshRedDotStatus(characterId),
  ]);
  AppEventEmitter.emit('RELATIONSHIP_LEVEL_UPDATED', { characterId });
  AppEventEmitter.emit('CHATTED_LIST_REFRESH');
}

/** Takes the relationship back to its beginning, after a question. */
export function ResetButton(props: Props) {
  const { t } = useTranslation();
  const [isAsking, setAsking] = useState(false);
  const [isResetting, start] = useOneAtATime(isAsking);
  const close = () => setAsking(false);

  async function reset(isAwaited: () => boolean) {
    try {
      await startAgain(props);
      if (!isAwaited()) return;
      close();
      props.onDone();
    } catch (error) {
      logFailure('Reset relationship failed', error);
      showToast({ type: 'error', text2: t('Failed to reset') });
    }
  }

  return (
    <>
      <Pressable
        role="button"
        disabled={isResetting}
        hitSlop={s(20)}
        onPress={() => setAsking(true)}
        style={styles.button}
      >
        <Icon icon={RotateCcw} size={s(14)} color={colors.textSoft} />
        <Text style={styles.label}>{t('Reset')}</Text>
      </Pressable>
      <WexlyModal
        open={isAsking}
        title={i18nKey('Reset Relationship Level')}
        content={t('Are you sure? The Relationship Level in this chat will be reset to the beginning.')}
        okBtnText={t('Continue')}
        loading={isResetting}
        onConfirm={() => start(reset)}
        onCancel={close}
        onClose={close}
      />
    </>
  );
}

const styles = ScaledSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 8 },
  label: { fontSize: 13, color: colors.textSoft },
});
