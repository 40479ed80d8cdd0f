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

  const save = (is_enabled: boolean) =>
    saveRelationshipSwitch(characterId, is_enabled).then(
      () => true,
      (error) => {
        logFailure('Failed to switch the relationship:', error);
        showToast({ type: 'error', text2: t('Failed to update setting') });
        return false;
      },
    );

  async function turnOn() {
    setRelationshipEnabled(true);
    if (!(await save(true))) setRelationshipEnabled(false);
  }

  async function turnOff() {
    if (!(await save(false))) return;
    setRelationshipEnabled(false);
    setIsAsking(false);
  }

  return (
    <>
      <SwitchRow
        isWholeRow
        title={t('Relationship')}
        value={relationshipEnabled}
        onChange={(on) => (on ? turnOn() : setIsAsking(true))}
      />
      <WexlyModal
        open={isAsking}
        content={t(
          'Turning this off will stop your relationship level from increasing for this character. Are you sure you want to continue?',
        )}
        okBtnText={t('Continue')}
        loading={isTurningOff}
        onCancel={() => setIsAsking(false)}
        onConfirm={() => start(turnOff)}
      />
    </>
  );
}
