// The app counts the pages that it has shown. A browser also counts each page that was followed to inside a frame,
// and would go back to one of those.
const { history, navigation } = window;
const go = history.go.bind(history);

if (navigation)
  history.go = (delta = 0) => {
    const target = navigation.entries()[(navigation.currentEntry?.index ?? 0) + delta];
    if (!delta || !target) return go(delta);
    const { committed, finished } = navigation.traverseTo(target.key);
    // Another step may overtake this one.
    void Promise.allSettled([committed, finished]);
  };
