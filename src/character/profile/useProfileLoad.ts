import { useEffect, useState } from 'react';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';
import { likeEchoApi } from '#/profile/profileApi';
import { getRelationshipStatus } from '#/relationship/relationshipApi';
import { fetchProfile, keepProfile, type LoadedProfile } from './loadProfile';

export type ProfileLoad = { status: 'loading' | 'ready' | 'error'; error?: unknown } & Partial<LoadedProfile>;

/** Fills the record of a character or story with its public profile and the user's own marks. */
export function useProfileLoad(id: string, isStory: boolean): ProfileLoad {
  const { language } = useTranslation();
  const [load, setLoad] = useState<ProfileLoad>({ status: 'loading' });

  useEffect(() => {
    let isWanted = true;
    setLoad({ status: 'loading' });
    fetchProfile(id, isStory, language).then(
      (profile) => {
        if (!isWanted) return;
        keepProfile(id, profile);
        setLoad({ status: 'ready', ...profile });
      },
      (error) => {
        logFailure('Failed to fetch character public data:', error);
        if (isWanted) setLoad({ status: 'error', error });
      },
    );
    return () => {
      isWanted = false;
    };
  }, [id, isStory, language]);

  // Each answer goes into the record of the id that it was asked for: a late one can do no harm.
  useEffect(() => {
    if (isStory) return;
    const record = getChatPreloadCache(id);
    const { isLiked, isFollowed, setIsLiked, setIsFollowed, setRelationshipEnabled } = record.getState();
    likeEchoApi({ character_id: id }).then(
      ({ is_liked, is_followed }) => {
        // What the user has pressed meanwhile is newer.
        const now = record.getState();
        if (now.isLiked === isLiked) setIsLiked(!!is_liked);
        if (now.isFollowed === isFollowed) setIsFollowed(!!is_followed);
      },
      (error) => logFailure('Failed to fetch like status:', error),
    );
    getRelationshipStatus(id).then(
      (isEnabled) => isEnabled && setRelationshipEnabled(true),
      (error) => logFailure('Failed to fetch relationship status:', error),
    );
  }, [id, isStory]);

  return load;
}
