import { type BrowserContext, expect, type Page } from '@playwright/test';

declare global {
  interface Window {
    notices: string[];
  }
}

/** A notice shows for two seconds, in which a busy machine may not get round to looking. So pages keep what they say. */
export const keepNotices = (context: BrowserContext) =>
  context.addInitScript(() => {
    window.notices = [];
    new MutationObserver((changes) => {
      for (const { target, addedNodes } of changes) {
        if (!(target as Element).ariaLive) continue;
        // What fades out is a copy.
        for (const node of addedNodes) if (!('isDummy' in node)) window.notices.push(node.textContent!);
      }
    }).observe(document, { childList: true, subtree: true });
  });

/** What no flow has expected yet. */
export const otherNotices = (page: Page): Promise<string> => page.evaluate(() => window.notices.join('\n'));

/** The page says so, or has said so since the last notice that was expected. */
export const expectNotice = (page: Page, text: string) =>
  expect
    .poll(() =>
      page.evaluate((wanted) => {
        const { notices } = window;
        const at = notices.findIndex((said) => said.includes(wanted));
        return (at < 0 ? notices : notices.splice(0, at + 1)).join('\n');
      }, text),
    )
    .toContain(text);
