import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import { getRichContent } from '#/create/createApi';
import { normalizeStoryIdList } from '#/create/drafts/draftPayload';
import { ReviewStage } from '#/create/ReviewStage';
import { watchFilling } from '#/create/stores/filling';
import { toCastFields, toPlotFileFields } from '#/create/stores/sharedFields';
import type { CreateStore } from '#/create/stores/useCreateStore';
import { i18n } from '#/i18n/i18n';
import { getCharacterAuth } from '#/net/catalogueApi';
import { isInHtml } from '#/net/characterKinds';
import { logFailure } from '#/net/logFailure';
import { needsCast, needsRichContent } from './formRules';

/** What the record of a stored character lacks. Neither load replaces what a draft has brought meanwhile. */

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

/** Fetches whichever the form needs: a character has a cast or HTML, never both. */
export function useStoredParts(store: CreateStore) {
  const isLacking = useStore(store, (form) => needsRichContent(form) || needsCast(form));
  const [hasTried, setHasTried] = useState(false);

  async function retry() {
    setHasTried(false);
    await (needsCast(store.getState()) ? loadFullCharacterData : loadRichContent)(store);
    setHasTried(true);
  }
  const load = useEffectEvent(retry);
  useEffect(() => {
    if (isLacking) load();
  }, [isLacking]);

  return { hasFailed: isLacking && hasTried, retry };
}
