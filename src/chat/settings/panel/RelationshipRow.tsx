import { useState } from 'react';
import { useStore } from 'zustand';
import { SwitchRow } from '#/chat/settings/frame/SwitchRow';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { logFailure } from '#/net/logFailure';
import { saveRelationshipSwitch } from '#/relationship/relationshipSwitch';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { showToast } from '#/ui/toasts/showToast';

/** Whether the relationship with this character grows. Turning it off is asked about. */
export function RelationshipRow({ characterId }: { characterId: string }) {
  const { t } = useTranslation();
  const { relationshipEnabled, setRelationshipEnabled } = useStore(getChatPreloadCache(characterId));
  const [isAsking, setIsAsking] = useState(false);
  const [isTurningOff, start] = useOneAtATime();

  const turn = (on: boolean) =>
    saveRelationshipSwitch(characterId, on).then(
      () => {
        setRelationshipEnabled(on);
        if (!on) setIsAsking(false);
      },
      (error) => {
        setRelationshipEnabled(!on);
        logFailure('Failed to switch the relationship:', error);
        showToast({ type: 'error', text2: t('Failed to update setting') });
      },
    );

  function press(on: boolean) {
    if (!on) return setIsAsking(true);
    setRelationshipEnabled(true);
    void turn(true);
  }

  return (
    <>
      <SwitchRow isWholeRow title={t('Relationship')} value={relationshipEnabled} onChange={press} />
      <WexlyModal
        open={isAsking}
        content={t(
          'Turning this off will stop your relationship level from increasing for this character. Are you sure you want to continue?',
        )}
        okBtnText={t('Continue')}
        loading={isTurningOff}
        onCancel={() => setIsAsking(false)}
        onConfirm={() => start(() => turn(false))}
      />
    </>
  );
}
