import { useState } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { type ConfigState, useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { clampMemoryK, formatMemoryLimitDisplay } from '#/chat/settings/formatMemoryLimitDisplay';
import { useChatKind } from '#/chat/settings/frame/useChatKind';
import { useChatSetting } from '#/chat/settings/useChatSetting';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { i18n } from '#/i18n/i18n';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { isMulti } from '#/net/characterKinds';
import { logFailure } from '#/net/logFailure';
import { MemoryLengthMode } from '#/stores/chatModes';
import { showToast } from '#/ui/toasts/showToast';
import { getGemRangeForMemoryLimit, K } from './pricing';

/** So often the chat tells that its memory is full. Who has changed the limit knows. */
const MEMORY_GUIDE_SHOWINGS = 2;

interface Choice {
  modelId?: string;
  limitK?: number;
  isForAll?: boolean;
}

/** A character that plays several roles always has a memory of its own. */
function storedMemory(config: ConfigState, id: string) {
  const { characterContextLengthMap, globalContextLength, memoryLengthMode: mode } = config;
  const own = characterContextLengthMap[id] ?? 0;
  if (isMulti(getChatPreloadCache(id).getState().characterType)) {
    return { length: own || globalContextLength, mode: MemoryLengthMode.CHARACTER };
  }
  return { length: mode === MemoryLengthMode.GLOBAL ? globalContextLength : own, mode };
}

/** Model and memory limit as the page shows them: what the user has chosen, and else what is stored. */
export function useModelChoice(id: string) {
  const { isStory, isSingle } = useChatKind(id);
  const config = useConfigPersistStore();
  const { saveSetting } = useChatSetting(id, isStory);
  const [chosen, setChosen] = useState<Choice>({});
  const [isSaving, start] = useOneAtATime();

  const models = isStory ? config.storyModelList : config.modelList;
  const modelId = chosen.modelId ?? (isStory ? config.storyModelId : config.modelId);
  const model = models.find(({ text_model_id }) => text_model_id === modelId);
  const stored = isStory
    ? { length: config.storyContextLength, mode: MemoryLengthMode.CHARACTER }
    : storedMemory(config, id);
  const limitK = chosen.limitK ?? clampMemoryK(Math.floor(stored.length / K));
  const isForAll = isSingle && (chosen.isForAll ?? stored.mode === MemoryLengthMode.GLOBAL);
  const tokens = limitK * K;
  const mode = isForAll ? MemoryLengthMode.GLOBAL : MemoryLengthMode.CHARACTER;

  function announce(usedTokens: number) {
    const gemRange = getGemRangeForMemoryLimit(model, limitK, usedTokens);
    const text2 = gemRange
      ? i18n.t('With an {{memoryLimit}} memory limit, each message uses about {{gemRange}} gems', {
          memoryLimit: formatMemoryLimitDisplay(limitK),
          gemRange,
        })
      : i18n.t('Save successfully');
    showToast({ type: 'success2', text1: i18n.t('Settings saved'), text2 });
  }

  async function save(usedTokens: number) {
    try {
      await saveSetting({ text_model_id: modelId, context_length: tokens, context_length_mode: mode });
      if (tokens !== stored.length || mode !== stored.mode) {
        const { setAndSync } = useGuideStatusStore.getState();
        void setAndSync(GuideRegistryKey.CHAT_MEMORY_LIMIT_GUIDE_TRIGGER_COUNT, MEMORY_GUIDE_SHOWINGS);
      }
      announce(usedTokens);
      // What was chosen while the service was asked is still to be saved.
      setChosen((now) => (now === chosen ? {} : now));
    } catch (error) {
      logFailure('Failed to save the model:', error);
      showToast({ type: 'error', text2: i18n.t('Save failed') });
    }
  }

  return {
    models,
    model,
    limitK,
    isForAll,
    storedTokens: stored.length,
    choose: (change: Choice) => setChosen((before) => ({ ...before, ...change })),
    isSaving,
    save: (usedTokens: number) => start(() => save(usedTokens)),
  };
}
