import { type StoreApi, useStore } from 'zustand';
import { i18n } from '#/i18n/i18n';
import { useAskedAnew } from '#/lib/useAskedAnew';
import { getCharacterAuth, getStoryPublic } from '#/net/catalogueApi';
import { isInHtml } from '#/net/characterKinds';
import { logFailure } from '#/net/logFailure';
import { needsCast, needsRichContent } from './character/formRules';
import { getRichContent } from './createApi';
import { normalizeStoryIdList } from './drafts/draftPayload';
import { ReviewStage } from './ReviewStage';
import { type formFields, watchFilling } from './stores/formStores';
import { toCastFields, toPlotFileFields } from './stores/sharedFields';
import type { CreateState, CreateStore } from './stores/useCreateStore';
import type { StoryState, StoryStore } from './stores/useStoryStore';

/** What the record of a stored character or story lacks. */

async function loadRichContent(store: CreateStore): Promise<Partial<CreateState>> {
  const { characterId, reviewStage, originData } = store.getState();
  store.setState({ richContentLoading: true });
  const content = await getRichContent({
    character_id: characterId,
    review_stage: reviewStage || ReviewStage.Pass,
  }).catch((error) => logFailure('Failed to load rich content:', error));
  // One that is only now becoming HTML has nothing there that could be wiped.
  if (!content) return { richContentLoading: false, lacksRichContent: isInHtml(originData?.contentType) };
  const { tagline, greeting } = store.getState();
  return {
    tagline: content.tagline || tagline,
    greeting: content.greeting_rich_text || greeting,
    optimizationCode: content.optimization_code ?? '',
    outputFormatConfig: content.output_format_config ?? '',
    richContentLoading: false,
    lacksRichContent: false,
  };
}

async function loadFullCharacterData(store: CreateStore): Promise<Partial<CreateState>> {
  const detail = await getCharacterAuth(store.getState().characterId, true, i18n.language);
  return {
    ...toCastFields(normalizeStoryIdList(detail.role_characters)),
    ...toPlotFileFields(detail.plot_file),
    is_plot_file_uploading: false,
    lacksCast: false,
  };
}

async function loadStoryCast(store: StoryStore): Promise<Partial<StoryState>> {
  const detail = await getStoryPublic(store.getState().story_id, i18n.language);
  return { ...toCastFields(normalizeStoryIdList(detail.character_list)), lacksCast: false };
}

/** Loads once for each filling of the form. A draft may have replaced that before the answer comes. */
function useLacking<Form extends typeof formFields>(
  store: StoreApi<Form>,
  isLacking: boolean,
  load: () => Promise<Partial<Form>>,
  failure: string,
) {
  const filling = useStore(store, (form) => form.filling);
  const { isValidating, mutate } = useAskedAnew(
    isLacking && `parts of form ${filling}`,
    async () => {
      const isSame = watchFilling(store);
      const parts = await load();
      if (isSame()) store.setState(parts);
    },
    { onError: (error) => logFailure(failure, error) },
  );
  return { isLacking, hasFailed: isLacking && !isValidating, retry: () => mutate() };
}

/** Fetches whichever the form needs: a character has a cast or HTML, never both. */
export const useStoredParts = (store: CreateStore) =>
  useLacking(
    store,
    useStore(store, (form) => needsRichContent(form) || needsCast(form)),
    () => (needsCast(store.getState()) ? loadFullCharacterData : loadRichContent)(store),
    'Failed to load full character data:',
  );

export const useStoredCast = (store: StoryStore) =>
  useLacking(
    store,
    useStore(store, (story) => story.lacksCast),
    () => loadStoryCast(store),
    'Failed to load the cast:',
  );
