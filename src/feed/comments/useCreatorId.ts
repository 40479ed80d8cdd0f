import useSWR from 'swr';
import { askedOnce } from '#/character/profile/usePreview';
import { getCharacterPublic, getStoryPublic } from '#/net/catalogueApi';
import { type CommentTarget, CommentTargetType } from './commentApi';

/** Who has made the character or story; looked up where the way here didn't know. Empty until it is known. */
export function useCreatorId({ target_type, target_id }: CommentTarget, known?: string): string {
  const { data: found } = useSWR(
    !known && target_id && ['creator', target_type, target_id],
    () =>
      target_type === CommentTargetType.Story
        ? getStoryPublic(target_id, 'en')
        : getCharacterPublic(target_id),
    askedOnce,
  );
  return known || found?.creator?.user_id || found?.character.creator_id || '';
}
