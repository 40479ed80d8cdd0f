import { useEffect, useEffectEvent, useState } from 'react';
import { useChatDraft } from '#/chatdata/state/useChatDraft';
import { AppEventEmitter } from '#/platform/AppEventEmitter';

/** The draft of the page's field. A reset of the chat empties both. */
export function useHtmlDraft(characterId: string) {
  const draft = useChatDraft(characterId);
  const [draftClearTick, setDraftClearTick] = useState(0);
  const reset = useEffectEvent((id: string) => {
    if (id !== characterId) return;
    draft.clearDraft();
    setDraftClearTick(draftClearTick + 1);
  });
  useEffect(() => AppEventEmitter.addListener('resetRichtextHistory', (id) => reset(id)), []);
  return { ...draft, draftClearTick };
}
