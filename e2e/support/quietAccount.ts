import type { BrowserContext } from '@playwright/test';
import {
  GUIDE_REGISTRY_KEYS,
  GuideRegistryKey as Guide,
  type GuideKey,
  type GuideStatus,
} from '#/account/guideStatus';
import { activityWindow } from '../../local-service/voice/activityWindow';

/**
 * On a flow's account no first-time guide, rating prompt or offer rises, unless the flow asks for it by its name:
 * `signInPage(page, email, { shows: ['isAskedWidget'] })`. Whatever rises by itself is silenced here.
 */
export type Prompt = GuideKey | keyof typeof deviceEntries | 'rating' | 'firstWeek' | 'seasons' | 'callTip';

/** What the device remembers of prompts that are over. */
const deviceEntries = {
  isAskedWidget: 'true',
  days_together_diary_guide_seen: 'true',
  'chat-persist-storage': JSON.stringify({
    state: {
      hasShownValentineGuide: true,
      hasShownEasterGoldenEggGuide: true,
      hasShownEasterLuckyEggGuide: true,
    },
    version: 0,
  }),
};

/** A guide that the service remembers is over when it is `true`, save these. */
const otherValues: GuideStatus = {
  [Guide.HOME_CLICKED_TAGS]: [],
  [Guide.EVENTS_MAY_BALL_SPLASH_PV_WATCHED]: { may_ball_pv_1: true },
  [Guide.CHAT_MEMORY_LIMIT_GUIDE_LAST_TRIGGER_AT]: Date.now(),
  [Guide.CHAT_MEMORY_LIMIT_GUIDE_TRIGGER_COUNT]: 99,
};

/** "seasons" names all that a season brings. */
const isShown = (key: string, shows: Prompt[]) =>
  shows.includes(key as Prompt) || (shows.includes('seasons') && /^app_events_|^chat-persist/.test(key));

export const quietGuides = (shows: Prompt[]): GuideStatus =>
  Object.fromEntries(
    GUIDE_REGISTRY_KEYS.filter((key) => !isShown(key, shows)).map((key) => [key, otherValues[key] ?? true]),
  );

const freeCalls = activityWindow(Date.now());

export const quietDevice = (shows: Prompt[]): Record<string, string> => ({
  ...Object.fromEntries(Object.entries(deviceEntries).filter(([key]) => !isShown(key, shows))),
  ...(!shows.includes('callTip') && { [`voice_call_tip_seen_${freeCalls.start}_${freeCalls.end}`]: 'true' }),
});

/** The rating prompt rests for two months after an answer, which the device keeps in its secure storage. */
export async function quietRating(context: BrowserContext, origin: string): Promise<void> {
  const page = await context.newPage();
  await page.route('**', (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.goto(origin);
  const state = { lastShowRatingModalTime: Date.now(), lastRatingAction: 'good' };
  // Sealed as `secureStore.web.ts` does it.
  await page.evaluate(
    async (text) => {
      const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
        'encrypt',
        'decrypt',
      ]);
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(text));
      // Only on a device that has kept nothing yet.
      const request = indexedDB.open('wexly-secure', 1);
      request.onupgradeneeded = () => {
        const values = request.result.createObjectStore('values');
        values.put(key, 'sealing key');
        values.put({ iv, data }, 'value rating-storage');
      };
      await new Promise((resolve, reject) => {
        request.onsuccess = resolve;
        request.onerror = reject;
      });
    },
    JSON.stringify({ state, version: 0 }),
  );
  await page.close();
}
