import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import { i18n } from '#/i18n/i18n';
import { getCharacterAuth, getStoryPublic } from '#/net/catalogueApi';
import { isInHtml } from '#/net/characterKinds';
import { logFailure } from '#/net/logFailure';
import { needsCast, needsRichContent } from './character/formRules';
import { getRichContent } from './createApi';
import { normalizeStoryIdList } from './drafts/draftPayload';
import { ReviewStage } from './ReviewStage';
import { watchFilling } from './stores/formStores';
import { toCastFields, toPlotFileFields } from './stores/sharedFields';
import type { CreateStore } from './stores/useCreateStore';
import type { StoryStore } from './stores/useStoryStore';

/**
 * What the record of a stored character or story lacks. None of it replaces what a draft has brought meanwhile. The
 * request cache would: its first answer could be from before the last edit, and its next would undo the user's changes.
 */

export async function loadRichContent(store: CreateStore): Promise<void> {
  const { characterId, reviewStage, originData } = store.getState();
  const isSame = watchFilling(store);
  store.setState({ richContentLoading: true });
  const content = await getRichContent({
    character_id: characterId,
    review_stage: reviewStage || ReviewStage.Pass,
  }).catch((error) => logFailure('Failed to load rich content:', error));
  if (!isSame()) return;
  // One that is only now becoming HTML has nothing there that could be wiped.
  if (!content)
    return store.setState({
      richContentLoading: false,
      lacksRichContent: isInHtml(originData?.contentType),
    });
  store.setState(({ tagline, greeting }) => ({
    tagline: content.tagline || tagline,
    greeting: content.greeting_rich_text || greeting,
    optimizationCode: content.optimization_code ?? '',
    outputFormatConfig: content.output_format_config ?? '',
    richContentLoading: false,
    lacksRichContent: false,
  }));
}

export async function loadFullCharacterData(store: CreateStore): Promise<void> {
  const isSame = watchFilling(store);
  const detail = await getCharacterAuth(store.getState().characterId, true, i18n.language).catch((error) =>
    logFailure('Failed to load full character data:', error),
  );
  if (!detail || !isSame()) return;
  store.setState({
    ...toCastFields(normalizeStoryIdList(detail.role_characters)),
    ...toPlotFileFields(detail.plot_file),
    is_plot_file_uploading: false,
    lacksCast: false,
  });
}

async function loadStoryCast(store: StoryStore): Promise<void> {
  const isSame = watchFilling(store);
  const detail = await getStoryPublic(store.getState().story_id, i18n.language).catch((error) =>
    logFailure('Failed to load the cast:', error),
  );
  if (!detail || !isSame()) return;
  store.setState({ ...toCastFields(normalizeStoryIdList(detail.character_list)), lacksCast: false });
}

/** Loads once for each filling of the form. */
function useLacking(isLacking: boolean, loadPart: () => Promise<void>) {
  const [hasTried, setHasTried] = useState(false);

  async function retry() {
    setHasTried(false);
    await loadPart();
    setHasTried(true);
  }
  const load = useEffectEvent(retry);
  useEffect(() => {
    if (isLacking) load();
  }, [isLacking]);

  return { isLacking, hasFailed: isLacking && hasTried, retry };
}

/** Fetches whichever the form needs: a character has a cast or HTML, never both. */
export const useStoredParts = (store: CreateStore) =>
  useLacking(
    useStore(store, (form) => needsRichContent(form) || needsCast(form)),
    () => (needsCast(store.getState()) ? loadFullCharacterData : loadRichContent)(store),
  );

export const useStoredCast = (store: StoryStore) =>
  useLacking(
    useStore(store, (story) => story.lacksCast),
    () => loadStoryCast(store),
  );
