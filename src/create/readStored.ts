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

/** Only their creator's own list tells all that the forms hold. */
async function findOwn<Work>(type: 'character' | 'story', id: string): Promise<Work> {
  for (let page = 0; ; page += 1) {
    const list = await getOwnWorks(type, page);
    const item = list.find(({ item_id }) => item_id === id);
    if (item) return (item[type] ?? item) as Work;
    if (list.length === 0) throw new Error(`There is no ${type} ${id} any more`);
  }
}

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
  const [record, parts] = await Promise.all([
    findOwn<OwnCharacter>('character', form.characterId),
    readParts(form),
  ]);
  if (isSame()) refill(store, { ...fieldsOfCharacter(record), ...parts });
}

export async function readStory(store: StoryStore, cover: CreateStore): Promise<void> {
  const isSame = watchFilling(store);
  const { story_id } = store.getState();
  const [record, { character_list }] = await Promise.all([
    findOwn<OwnStory>('story', story_id),
    getStoryPublic(story_id, i18n.language),
  ]);
  if (!isSame()) return;
  refill(store, {
    ...fieldsOfStory(record),
    ...toCastFields(normalizeStoryIdList(character_list)),
  });
  refill(cover, fieldsOfCover(record));
}

/**
 * Reads what is stored once for each filling of a form, and gives nothing when it is there. Whoever typed before would
 * write over what nobody has seen.
 */
export function useStored<Form extends typeof formFields>(store: StoreApi<Form>, read: () => Promise<void>) {
  const question = useStore(store, (form) => form.isUnread && `form ${form.filling}`);
  const { isValidating, mutate } = useAskedAnew(question, read, {
    onError: (error) => logFailure('Failed to load full character data:', error),
  });
  return question ? { hasFailed: !isValidating, retry: () => mutate() } : undefined;
}
