import 'expo'; // Sets up `import()`, which the next line needs.
import '#/platform/crashReporter'; // Before the app, so that every failure of it is reported.
import { registerRootComponent } from 'expo';
import { registerWidget } from '#/platform/widgetModule';
import { widgetFace } from '#/widget/widgetFace';
import { App } from './App';

registerRootComponent(App);
registerWidget(widgetFace);
