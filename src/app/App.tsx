import { crashReporter } from '#/platform/crashReporter';
import { RootLayout } from './RootLayout';

export const App = crashReporter.wrap(RootLayout);
