import { useEffect, useState } from 'react';
import { getCharacterPublic, getStoryPublic } from '#/net/catalogueApi';
import { type CommentTarget, CommentTargetType } from './commentApi';

/** Who has made the character or story; looked up where the way here didn't know. Empty until it is known. */
export function useCreatorId({ target_type, target_id }: CommentTarget, known?: string): string {
  const [found, setFound] = useState('');
  useEffect(() => {
    if (known || !target_id) return;
    const detail =
      target_type === CommentTargetType.Story
        ? getStoryPublic(target_id, 'en')
        : getCharacterPublic(target_id);
    detail
      .then(({ creator, character }) => setFound(creator?.user_id || character.creator_id || ''))
      .catch(() => {});
  }, [known, target_type, target_id]);
  return known || found;
}
