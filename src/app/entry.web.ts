import 'expo'; // Sets up `import()`, which the next line needs.
import '#/platform/vendors/crashReporter'; // Before the app, so that every failure of it is reported.
import '#/platform/browserFixes/frameTimes';
import '#/platform/browserFixes/heldWhileScrolling';
import '#/platform/browserFixes/historySteps';
import '#/platform/browserFixes/interruptedPlays';
import '#/platform/browserFixes/linkKeys';
import '#/platform/browserFixes/lostWakeUps'; // Before React.
import '#/platform/browserFixes/missedPictures';
import '#/platform/browserFixes/unnamedPictures';
import '#/platform/touch/backHandler'; // Before the navigators, which must not hear of a Back that only closes.
import '#/platform/touch/mouseScroll';
import { registerRootComponent } from 'expo';
import { i18nReady } from '#/account/startLanguage';
import { preloadHome } from '#/home/preloadHome';
import { splashScreen } from '#/platform/drawing/splashScreen';
import { App } from './App';

// The gallery of controls is a page of the browser build only.
if (window.location.pathname === '/gallery') {
  import('#/gallery/Gallery').then(({ Gallery }) => {
    registerRootComponent(Gallery);
    splashScreen.hide();
  });
} else {
  i18nReady.then(() => registerRootComponent(App));
  preloadHome();
}
