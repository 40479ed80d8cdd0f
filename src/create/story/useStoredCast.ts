import { useEffect, useEffectEvent, useState } from 'react';
import { normalizeStoryIdList } from '#/create/drafts/draftPayload';
import { watchFilling } from '#/create/stores/filling';
import { toCastFields } from '#/create/stores/sharedFields';
import type { StoryStore } from '#/create/stores/useStoryStore';
import { i18n } from '#/i18n/i18n';
import { getStoryPublic } from '#/net/catalogueApi';

/**
 * Fills the cast of a stored story, once for each opening. Not through the request cache: its first answer could
 * be the cast before the last edit, and its next would undo the user's picks.
 */
export function useStoredCast(store: StoryStore) {
  const [status, setStatus] = useState<'loading' | 'failed' | 'ready'>(() =>
    store.getState().story_id ? 'loading' : 'ready',
  );

  async function retry() {
    const isSame = watchFilling(store);
    setStatus('loading');
    const detail = await getStoryPublic(store.getState().story_id, i18n.language).catch(() => undefined);
    if (detail && isSame()) store.setState(toCastFields(normalizeStoryIdList(detail.character_list)));
    setStatus(detail ? 'ready' : 'failed');
  }
  const open = useEffectEvent(() => status === 'loading' && retry());
  useEffect(() => {
    open();
  }, []);

  return { status, retry };
}
