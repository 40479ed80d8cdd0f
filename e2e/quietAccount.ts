import {
  GUIDE_REGISTRY_KEYS,
  GuideRegistryKey as Guide,
  type GuideKey,
  type GuideStatus,
} from '#/account/guideStatus';

/**
 * On a flow's account no first-time guide, rating prompt or offer rises, unless the flow asks for it by its name:
 * `signInPage(page, email, { shows: ['isAskedWidget'] })`. Whatever rises by itself is silenced here.
 */
export type Prompt = GuideKey | keyof typeof deviceEntries;

/** What the device remembers of prompts that are over. */
const deviceEntries = {
  isAskedWidget: 'true',
};

/** A guide that the service remembers is over when it is `true`, save these. */
const otherValues: GuideStatus = {
  [Guide.HOME_CLICKED_TAGS]: [],
  [Guide.EVENTS_MAY_BALL_SPLASH_PV_WATCHED]: {},
  [Guide.CHAT_MEMORY_LIMIT_GUIDE_LAST_TRIGGER_AT]: Date.now(),
  [Guide.CHAT_MEMORY_LIMIT_GUIDE_TRIGGER_COUNT]: 99,
};

export const quietGuides = (shows: Prompt[]): GuideStatus =>
  Object.fromEntries(
    GUIDE_REGISTRY_KEYS.filter((key) => !shows.includes(key)).map((key) => [key, otherValues[key] ?? true]),
  );

export const quietDevice = (shows: Prompt[]): Record<string, string> =>
  Object.fromEntries(Object.entries(deviceEntries).filter(([key]) => !shows.includes(key as Prompt)));
