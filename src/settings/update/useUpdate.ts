import { useEffect, useState } from 'react';
import { APP_VERSION } from '#/net/buildChannel';
import { directClient } from '#/net/http';
import { logFailure } from '#/net/logFailure';
import { websiteOrigin } from '#/net/website';
import { compareVersion, type Release, toRelease } from './release';

const DELAY_MS = 1000;

/** Once it has come, it holds until the app is started again. */
let known: Release | undefined;

async function fetchRelease(): Promise<Release> {
  known ??= toRelease((await directClient.get(`${websiteOrigin}/version/upgrade_msg.json`)).data);
  return known;
}

/** Whether there is a newer version. Each user of this asks at most once, and stays with what it has learnt. */
export function useUpdate() {
  const [release, setRelease] = useState(() => known);
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(() => {
    if (release) return;
    const timer = setTimeout(() => {
      fetchRelease().then(setRelease, (error) => {
        logFailure('Error checking or fetching updates:', error);
        setHasFailed(true);
      });
    }, DELAY_MS);
    return () => clearTimeout(timer);
  }, [release]);

  const isNewer = (version = '') => compareVersion(version, APP_VERSION);
  const isStrongUpdate = isNewer(release?.strongVersion);
  return {
    hasFailed,
    isStrongUpdate,
    isUpdateAvailable: isNewer(release?.latestVersion),
    /** While the user must update, or is asked to. */
    updateInfo: isStrongUpdate || isNewer(release?.version) ? release : undefined,
  };
}
