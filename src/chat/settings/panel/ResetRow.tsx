import { useState } from 'react';
import { showError } from '#/chat/core/reportFailure';
import { useChatWindow } from '#/chat/core/useChatWindow';
import { ChatDialog } from '#/chat/dialogs/ChatDialog';
import { clearRichtext } from '#/chat/richtext/richtextApi';
import { useChatKind } from '#/chat/settings/frame/useChatKind';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { i18n } from '#/i18n/i18n';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { WexlyCell } from '#/ui/controls/WexlyCell';

async function resetRichText(characterId: string): Promise<void> {
  try {
    await clearRichtext(characterId);
    AppEventEmitter.emit('resetRichtextHistory', characterId);
    AppEventEmitter.emit('CHATTED_LIST_REFRESH');
  } catch (error) {
    logFailure('Reset OC failed', error);
    showError(i18n.t('Failed to reset'));
  }
}

/** Lets the character forget everything but the greeting. */
export function ResetRow({ characterId, onClose }: { characterId: string; onClose: () => void }) {
  const { t } = useTranslation();
  const { isStory, isRichText, color } = useChatKind(characterId);
  const { handleReset } = useChatWindow(characterId, isStory);
  const [step, setStep] = useState<'asking' | 'resetting'>();
  const character = getChatPreloadCache(characterId).getState().nickname ?? '';

  async function onResetOC() {
    if (step !== 'asking') return;
    setStep('resetting');
    await (isRichText ? resetRichText(characterId) : handleReset());
    setStep(undefined);
    onClose();
  }

  return (
    <>
      <WexlyCell isLink title={t('Reset OC')} onPress={() => setStep('asking')} />
      <ChatDialog
        open={!!step}
        primaryColor={color}
        content={t("Character will forget the conversations with you once it's reset", { character })}
        okBtnText={t('Reset')}
        loading={step === 'resetting'}
        onCancel={() => step === 'asking' && setStep(undefined)}
        onConfirm={onResetOC}
      />
    </>
  );
}
