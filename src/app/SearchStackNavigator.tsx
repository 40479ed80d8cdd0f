import { lazyScreen } from './lazyScreen';
import { PageStack, type Pages } from './PageStack';
import type { SearchStackParamList } from './routeTypes';

const pages: Pages<SearchStackParamList> = {
  Search: lazyScreen(() => import('#/home/search/SearchScreen'), 'SearchScreen'),
};

export const SearchStackNavigator = () => <PageStack pages={pages} />;
