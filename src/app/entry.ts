import 'expo'; // Sets up `import()`, which the next line needs.
import '#/platform/vendors/crashReporter'; // Before the app, so that every failure of it is reported.
import { registerRootComponent } from 'expo';
import { setVideoCacheSizeAsync } from 'expo-video';
import { createElement, useEffect, useState } from 'react';
import { i18nReady } from '#/account/startLanguage';
import { preloadHome } from '#/home/preloadHome';
import { registerWidget } from '#/platform/widget/widgetModule';
import { widgetFace } from '#/widget/widgetFace';
import { App } from './App';

const VIDEO_CACHE_BYTES = 50 * 1024 * 1024;

/** What fails where no page catches it ends only what was being done, as in a browser. The system would end the app. */
function outliveFailures(): void {
  const report = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error) => report(error, false));
}

/** A phone wants its root at once. The splash screen stays until the texts are there. */
function Root() {
  const [hasTexts, setHasTexts] = useState(false);
  useEffect(() => {
    // In development, the red box tells more. What fails before this would leave an empty screen.
    if (!__DEV__) outliveFailures();
    i18nReady.then(() => setHasTexts(true));
    preloadHome();
  }, []);
  return hasTexts && createElement(App);
}

// The showcase's videos would fill a gigabyte. The limit can be set only while there is no player.
setVideoCacheSizeAsync(VIDEO_CACHE_BYTES).catch((error) =>
  console.warn('Failed to limit the video cache:', error),
);

registerRootComponent(Root);
registerWidget(widgetFace);
