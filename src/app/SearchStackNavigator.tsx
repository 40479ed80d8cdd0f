import { PageStack, type Pages } from './PageStack';
import { placeholder } from './PlaceholderScreen';
import type { SearchStackParamList } from './routeTypes';

const pages: Pages<SearchStackParamList> = {
  Search: placeholder,
};

export const SearchStackNavigator = () => <PageStack pages={pages} />;
