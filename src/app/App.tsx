import { RootLayout } from './RootLayout';

export const App = RootLayout;
