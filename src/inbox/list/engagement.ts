/** What an engagement message is about, and where it leads. */

import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import type { InboxMessage, MessageId } from '#/inbox/inboxApi';
import type { ChatStackParamList } from '#/navigation/routeTypes';

const commentScenes = new Map<string | undefined, TextKey>([
  ['reply_comment', i18nKey('replied to your comment')],
  ['like_comment', i18nKey('liked your comment')],
  ['comment_character', i18nKey('commented on your character')],
]);

// The service words the other scenes itself; translators learn of its texts here.
i18nKey('liked your work!');
i18nKey('added your work to their favorites!');

export const isCommentScene = (scene?: string): boolean => commentScenes.has(scene);

export const getSceneDescriptionKey = (scene?: string) => commentScenes.get(scene);

/** The service fills the ids that don't apply with 0, "0", "" or null. */
const given = (id?: MessageId | null): string | undefined => (id && id !== '0' ? String(id) : undefined);

export const getActorId = ({ data, image }: InboxMessage): string | undefined =>
  given(data?.uid) ?? given(image?.[0]?.match(/(?:^|\/)user\/avatar\/(\d+)/)?.[1]);

export function getChatTarget({ data }: InboxMessage): { characterId: string; isStory?: true } | undefined {
  const characterId = given(data?.character_id) ?? given(data?.cid);
  if (characterId) return { characterId };
  const storyId = given(data?.story_id);
  return storyId ? { characterId: storyId, isStory: true } : undefined;
}

export function getCommentTarget(item: InboxMessage): ChatStackParamList['Comments'] | undefined {
  const work = getChatTarget(item);
  if (!work || !isCommentScene(item.data?.scene)) return undefined;
  const comment_id = given(item.data?.comment_id);
  const root_id = given(item.data?.root_id);
  return {
    target_type: work.isStory ? '2' : '1',
    target_id: work.characterId,
    ...(comment_id && { comment_id }),
    ...(root_id && { root_id }),
  };
}
