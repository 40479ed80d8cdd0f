import { type StoreApi, useStore } from 'zustand';
import { i18n } from '#/i18n/i18n';
import { useAskedAnew } from '#/lib/useAskedAnew';
import { getCharacterAuth, getStoryPublic } from '#/net/catalogueApi';
import { isInHtml, isMulti } from '#/net/characterKinds';
import { logFailure } from '#/net/logFailure';
import { getOwnWorks } from './addWork';
import { getRichContent } from './createApi';
import { normalizeStoryIdList } from './drafts/draftPayload';
import { ReviewStage } from './ReviewStage';
import { type formFields, refill, watchFilling } from './stores/formStores';
import { toCastFields, toPlotFileFields } from './stores/sharedFields';
import { type CreateState, type CreateStore, fieldsOfCharacter } from './stores/useCreateStore';
import { fieldsOfCover, fieldsOfStory, type StoryStore } from './stores/useStoryStore';
import type { OwnCharacter, OwnStory } from './types';

/** Brings a form up to date with what the service has, also before each save: another device may have changed it. */

/** Only their creator's own list tells all that the forms hold. Without it, or in it, a form stays as it is. */
async function findOwn<Work>(type: 'character' | 'story', id: string): Promise<Work | undefined> {
  for (let page = 0; ; page += 1) {
    const list = await getOwnWorks(type, page);
    const item = list.find(({ item_id }) => item_id === id);
    if (item || list.length === 0) return item && ((item[type] ?? item) as Work);
  }
}

const tellFailure = (error: unknown) => logFailure('Failed to read the stored record:', error);

/** What the record lacks: the texts of one in HTML, or the cast of one of several. Never both. */
async function readParts(form: CreateState): Promise<Partial<CreateState>> {
  const { characterId: character_id, reviewStage, originData } = form;
  if (isInHtml(originData?.contentType)) {
    const content = await getRichContent({ character_id, review_stage: reviewStage || ReviewStage.Pass });
    return {
      ...(content.tagline && { tagline: content.tagline }),
      ...(content.greeting_rich_text && { greeting: content.greeting_rich_text }),
      optimizationCode: content.optimization_code ?? '',
      outputFormatConfig: content.output_format_config ?? '',
    };
  }
  if (!isMulti(form.character_type)) return {};
  const detail = await getCharacterAuth(character_id, true, i18n.language);
  return {
    ...toCastFields(normalizeStoryIdList(detail.role_characters)),
    ...toPlotFileFields(detail.plot_file),
  };
}

export async function readCharacter(store: CreateStore): Promise<void> {
  const isSame = watchFilling(store);
  const form = store.getState();
  const record = await findOwn<OwnCharacter>('character', form.characterId).catch(tellFailure);
  const parts = await readParts(form);
  if (isSame()) refill(store, { ...(record && fieldsOfCharacter(record)), ...parts });
}

export async function readStory(store: StoryStore, cover: CreateStore): Promise<void> {
  const isSame = watchFilling(store);
  const { story_id } = store.getState();
  const record = await findOwn<OwnStory>('story', story_id).catch(tellFailure);
  const { character_list } = await getStoryPublic(story_id, i18n.language);
  if (!isSame()) return;
  refill(store, {
    ...(record && fieldsOfStory(record)),
    ...toCastFields(normalizeStoryIdList(character_list)),
  });
  if (record) refill(cover, fieldsOfCover(record));
}

/** Reads what is stored once for each filling of a form. */
export function useStored<Form extends typeof formFields>(store: StoreApi<Form>, read: () => Promise<void>) {
  const filling = useStore(store, (form) => form.filling);
  const isUnread = useStore(store, (form) => form.isUnread);
  const { isValidating, mutate } = useAskedAnew(isUnread && `form ${filling}`, read, {
    onError: (error) => logFailure('Failed to load full character data:', error),
  });
  return { isUnread, hasFailed: isUnread && !isValidating, retry: () => mutate() };
}
