import 'expo'; // Sets up `import()`, which the next line needs.
import '#/platform/vendors/crashReporter'; // Before the app, so that every failure of it is reported.
import { registerRootComponent } from 'expo';
import { createElement, useEffect, useState } from 'react';
import { i18nReady } from '#/account/startLanguage';
import { registerWidget } from '#/platform/widget/widgetModule';
import { widgetFace } from '#/widget/widgetFace';
import { App } from './App';

/** A phone wants its root at once. The splash screen stays until the texts are there. */
function Root() {
  const [hasTexts, setHasTexts] = useState(false);
  useEffect(() => {
    i18nReady.then(() => setHasTexts(true));
  }, []);
  return hasTexts && createElement(App);
}

registerRootComponent(Root);
registerWidget(widgetFace);
