import { useEffect } from 'react';
import useSWR from 'swr';
import { useStore } from 'zustand';
import { getUserUsedMemory } from '#/chat/settings/chatSettingApi';
import { useChatKind } from '#/chat/settings/frame/useChatKind';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { i18n } from '#/i18n/i18n';
import { getStoryPublic, storyPublicKey } from '#/net/catalogueApi';
import { showToast } from '#/ui/toasts/showToast';
import { K } from './pricing';

/** The memory that a chat uses and the least that it needs. Warns of a limit below either; 0 is no limit yet. */
export function useMemoryNeeds(id: string, limitK: number, isReady: boolean) {
  const { isStory, isSingle } = useChatKind(id);
  const {
    data: used,
    isLoading,
    error,
  } = useSWR(
    isReady && ['getUserUsedMemory', id],
    () => getUserUsedMemory({ biz_id: id, biz_scene: isStory ? 'story' : 'character' }),
    { dedupingInterval: 0 },
  );
  const { data: detail } = useSWR(isReady && isStory && [storyPublicKey, id], () =>
    getStoryPublic(id, i18n.language),
  );
  const knownLeast = useStore(getChatPreloadCache(id), (profile) => profile.min_context_length);
  const leastK = isSingle ? 0 : Math.floor((detail?.story.min_context_length ?? knownLeast) / K);
  const usedTokens = used?.actual_memory_length ?? 0;

  useEffect(() => {
    if (!limitK) return;
    if (isStory && limitK < leastK) {
      warn(
        i18n.t('This story has a minimum memory limit. You need to select a value greater than {{min}}K', {
          min: leastK,
        }),
      );
    } else if (limitK < Math.floor(usedTokens / K)) {
      warn(i18n.t('Warning: Lower than current usage may affect memory.'));
    }
  }, [limitK, usedTokens, leastK, isStory]);

  return { used, usedTokens, leastK, isCounting: isLoading && !error };
}

const warn = (text2: string) => showToast({ type: 'error', text2 });
