import type { SearchStackParamList } from '#/navigation/routeTypes';
import { lazyScreen } from './lazyScreen';
import { PageStack, type Pages } from './PageStack';

export const searchPage = lazyScreen(() => import('#/home/search/SearchScreen'), 'SearchScreen');

const pages: Pages<SearchStackParamList> = {
  Search: searchPage,
};

export const SearchStackNavigator = () => <PageStack pages={pages} />;
