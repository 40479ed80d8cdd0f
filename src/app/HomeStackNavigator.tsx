import { Suspense } from 'react';
import { HomeOutline } from '#/home/HomeOutline';
import { lazyComponent } from './lazyComponent';
import { PageStack, type Pages } from './PageStack';
import type { HomeStackParamList } from './routeTypes';

const Home = lazyComponent(() => import('#/home/Home'), 'Home');

/** The app opens here: its first screen stands before the feed's code has come. */
const HomeScreen = () => (
  <Suspense fallback={<HomeOutline />}>
    <Home />
  </Suspense>
);

const pages: Pages<HomeStackParamList> = {
  HomeScreen: () => HomeScreen,
};

export const HomeStackNavigator = () => <PageStack pages={pages} />;
