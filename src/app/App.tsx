import { crashReporter } from '#/platform/vendors/crashReporter';
import { RootLayout } from './RootLayout';

export const App = crashReporter.wrap(RootLayout);
