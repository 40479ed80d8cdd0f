// Every page of the app with real data, opened without the taps that lead to it. The table is that of the
// phone's tests, which the types hold complete.
import type { Locator, Page } from '@playwright/test';
import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import { routes, VISITOR } from '../../phone-tests/routes';
import { listVisits, stateOf, type Visit } from '../../phone-tests/support/routeRows';
import { expect, type Service } from './fixtures';

export const everyPage = listVisits(routes).map((visit) => ({ ...visit, title: visit.path.join('/') }));

interface Fiber {
  child: Fiber | null;
  sibling: Fiber | null;
  memoizedProps?: { navigation?: NavigationContainerRef<ParamListBase> };
}

declare global {
  interface Window {
    appNavigation: NavigationContainerRef<ParamListBase>;
  }
}

/** The app offers no handle for tests: its navigation is looked up among what React has drawn. */
export function findNavigation(): boolean {
  const container = Object.entries(document.getElementById('root')!).find(([key]) =>
    key.startsWith('__reactContainer'),
  );
  const fibers: Fiber[] = container ? [container[1].stateNode.current] : [];
  for (const { child, sibling, memoizedProps } of fibers) {
    if (memoizedProps?.navigation?.resetRoot) {
      window.appNavigation = memoizedProps.navigation;
      return true;
    }
    fibers.push(...[child, sibling].filter((fiber) => fiber !== null));
  }
  return false;
}

/** Starts the app, once for all the pages that follow. The table's data is that of the default account. */
export async function startVisits(page: Page, service: Service, email = VISITOR): Promise<void> {
  await service.signInPage(page, email);
  // A call that is refused the microphone leaves its page at once: nobody answers the question.
  await page.addInitScript(() => {
    if (window === top) navigator.mediaDevices.getUserMedia = () => new Promise(() => {});
  });
  await page.goto('/');
  await expect(page.getByRole('link').first()).toBeVisible();
  await page.waitForFunction(findNavigation);
}

/** Puts the page in the place of whatever was open. It may still be loading: see `shownBy`. */
export async function openPage(page: Page, { path, params, becomes }: Visit): Promise<void> {
  const given = typeof params === 'function' ? await params(new URL(page.url()).origin) : params;
  await page.evaluate((state) => window.appNavigation.resetRoot(state), stateOf(path, given));
  // A page with unsaved changes asks before it goes.
  const discard = page.locator('dialog button').last();
  if (await discard.isVisible()) await discard.click();
  await page.waitForFunction(
    (name) => window.appNavigation.getCurrentRoute()?.name === name,
    becomes ?? path.at(-1),
  );
}

/** What the page shows, in English, once it has its data. */
export const shownBy = (page: Page, { shows = /./ }: Visit): Locator =>
  page
    .getByText(shows)
    .or(page.getByLabel(shows))
    .or(page.getByPlaceholder(shows))
    .or(page.getByTitle(shows))
    .filter({ visible: true })
    .first();

/** Texts and controls that reach over a side of the window, save in rows that scroll sideways. */
export const findOverhangs = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    const scrollsSideways = (element: Element | null): boolean =>
      !!element &&
      (/auto|scroll/.test(getComputedStyle(element).overflowX) || scrollsSideways(element.parentElement));
    return [...document.querySelectorAll('[dir=auto], button, [role=button], input, textarea')]
      .filter((element) => {
        const { left, right } = element.getBoundingClientRect();
        const isCut = (left < -1 && right > 1) || (left < innerWidth - 1 && right > innerWidth + 1);
        return (
          isCut &&
          element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
          // The cards of a carousel peep in from the side.
          !element.closest('[aria-hidden=true], [role=radio]') &&
          !scrollsSideways(element.parentElement)
        );
      })
      .map((element) => element.ariaLabel ?? element.textContent ?? element.tagName);
  });
