import { useState } from 'react';
import useSWR from 'swr';
import { K } from '#/chat/settings/model/pricing';
import {
  getMemoryTokenCount,
  getMemoryTokenCountKey,
  getSimulatorGameModelSetting,
  getSimulatorGameModelSettingKey,
  type ProjectModelSetting,
  saveSimulatorGameModelSetting,
} from '#/games/playerApi';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';

export const LEAST_MEMORY_K = 8;
export const MOST_MEMORY_K = 2000;

interface Choice {
  modelId: string;
  /** The limit, in K. */
  memoryValue: number;
}

const storedChoice = (stored?: ProjectModelSetting): Choice => ({
  modelId: stored?.text_model_id || stored?.chat_models[0]?.text_model_id || '',
  memoryValue: Math.min(
    MOST_MEMORY_K,
    Math.max(LEAST_MEMORY_K, Math.floor((stored?.context_length || 0) / K)),
  ),
});

export type GameModelSetting = ReturnType<typeof useSimulatorGameModelSetting>;

/** The model and the memory limit of one game, with what the user has chosen but not saved. Idle without an id. */
export function useSimulatorGameModelSetting(projectId: string) {
  const { t, language } = useTranslation();
  const {
    data: stored,
    error,
    isLoading,
    mutate,
  } = useSWR(getSimulatorGameModelSettingKey(projectId, language), ([, id, code]) =>
    getSimulatorGameModelSetting(id, code),
  );
  const { data: actualMemoryLength = 0 } = useSWR(getMemoryTokenCountKey(projectId), ([, id]) =>
    getMemoryTokenCount(id),
  );
  const [chosen, setChosen] = useState<Partial<Choice>>({});
  const { modelId, memoryValue } = { ...storedChoice(stored), ...chosen };
  const [isSaving, oneAtATime] = useOneAtATime();

  const models = stored?.chat_models ?? [];
  const cap = models.find((model) => model.text_model_id === modelId)?.max_position_embeddings || Infinity;
  const canSave = !!modelId && !isSaving;

  async function send() {
    const saved = { text_model_id: modelId, context_length: memoryValue * K };
    await saveSimulatorGameModelSetting({ project_id: projectId, ...saved });
    await mutate((known) => known && { ...known, ...saved });
    // What was chosen while the service was asked is still to be saved.
    setChosen((now) => (now === chosen ? {} : now));
    showToast({ type: 'success2', text1: t('Settings saved'), text2: t('Save successfully') });
  }

  return {
    models,
    modelId,
    memoryValue,
    actualMemoryLength,
    /** In K. */
    currentMemoryUsage: Math.ceil(Math.min(actualMemoryLength, cap, memoryValue * K) / K),
    isLoading,
    error: error as unknown,
    canSave,
    choose: (change: Partial<Choice>) => setChosen((before) => ({ ...before, ...change })),
    dropChoice: () => setChosen({}),
    async save() {
      if (canSave)
        await oneAtATime(() => send().catch((failure) => toastFailure(failure, i18nKey('Save failed'))));
    },
  };
}
