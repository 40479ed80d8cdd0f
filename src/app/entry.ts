import '#/platform/crashReporter'; // First, so that every later failure is reported.
import { registerRootComponent } from 'expo';
import { App } from './App';

registerRootComponent(App);
