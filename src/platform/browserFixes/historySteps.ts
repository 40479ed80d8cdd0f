// The app counts the pages that it has shown. A browser also counts each page that was followed to inside a frame,
// and would go back to one of those.
const { history, navigation } = window;
const go = history.go.bind(history);

const OWN_STEP = 'own step';

export function stepTo(key: string): void {
  const { committed, finished } = navigation.traverseTo(key, { info: OWN_STEP });
  // Another step may overtake this one.
  void Promise.allSettled([committed, finished]);
}

/** Whether it is a step back or forth, and the user's: the `userInitiated` of Firefox denies that of all steps. */
export const isUsersStep = ({ navigationType, info }: NavigateEvent): boolean =>
  navigationType === 'traverse' && info !== OWN_STEP;

if (navigation)
  history.go = (delta = 0) => {
    const target = navigation.entries()[(navigation.currentEntry?.index ?? 0) + delta];
    if (delta && target) stepTo(target.key);
    else go(delta);
  };
