import { PageStack, type Pages } from './PageStack';
import { placeholder } from './PlaceholderScreen';
import type { HomeStackParamList } from './routeTypes';

const pages: Pages<HomeStackParamList> = {
  HomeScreen: placeholder,
};

export const HomeStackNavigator = () => <PageStack pages={pages} />;
