import type { BigScreenStackParamList } from '#/navigation/routeTypes';
import { lazyScreen } from './lazyScreen';
import { PageStack, type Pages } from './PageStack';

const pages: Pages<BigScreenStackParamList> = {
  BigScreen: lazyScreen(() => import('#/feed/showcase/Scroll'), 'Scroll'),
};

export const BigScreenStackNavigator = () => <PageStack pages={pages} />;
