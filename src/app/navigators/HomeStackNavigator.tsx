import { Home } from '#/home/Home';
import type { HomeStackParamList } from '#/navigation/routeTypes';
import { PageStack, type Pages } from './PageStack';

// The one page that is part of the app's start. Fetched later, it would wait for the code that all others share.
const pages: Pages<HomeStackParamList> = {
  HomeScreen: () => Home,
};

export const HomeStackNavigator = () => <PageStack pages={pages} />;
