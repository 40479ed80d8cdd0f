import { Home } from '#/home/Home';
import { PageStack, type Pages } from './PageStack';
import type { HomeStackParamList } from './routeTypes';

const pages: Pages<HomeStackParamList> = {
  HomeScreen: () => Home,
};

export const HomeStackNavigator = () => <PageStack pages={pages} />;
