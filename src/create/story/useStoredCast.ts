import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import { normalizeStoryIdList } from '#/create/drafts/draftPayload';
import { watchFilling } from '#/create/stores/filling';
import { toCastFields } from '#/create/stores/sharedFields';
import type { StoryStore } from '#/create/stores/useStoryStore';
import { i18n } from '#/i18n/i18n';
import { getStoryPublic } from '#/net/catalogueApi';

/**
 * Fetches the cast of a stored story, once for each filling of the form. Not through the request cache: its first
 * answer could be the cast before the last edit, and its next would undo the user's picks.
 */
export function useStoredCast(store: StoryStore) {
  const isLacking = useStore(store, (story) => story.lacksCast);
  const [hasFailed, setFailed] = useState(false);

  async function retry() {
    const isSame = watchFilling(store);
    setFailed(false);
    const detail = await getStoryPublic(store.getState().story_id, i18n.language).catch(() => undefined);
    if (!detail) setFailed(true);
    else if (isSame())
      store.setState({ ...toCastFields(normalizeStoryIdList(detail.character_list)), lacksCast: false });
  }
  const load = useEffectEvent(retry);
  useEffect(() => {
    if (isLacking) load();
  }, [isLacking]);

  return { isLacking, hasFailed: isLacking && hasFailed, retry };
}
