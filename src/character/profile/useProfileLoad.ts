import { useEffect, useState } from 'react';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';
import { fetchRelationshipSwitch } from '#/relationship/relationshipSwitch';
import { fetchProfile, keepProfile, type LoadedProfile } from './loadProfile';

export type ProfileLoad = { status: 'loading' | 'ready' | 'error'; error?: unknown } & Partial<LoadedProfile>;

/** Fills the record of a character or story with its public profile. */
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

  useEffect(() => {
    if (!isStory) void fetchRelationshipSwitch(id);
  }, [id, isStory]);

  return load;
}
