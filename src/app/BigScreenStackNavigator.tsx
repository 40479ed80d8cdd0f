import { PageStack, type Pages } from './PageStack';
import { placeholder } from './PlaceholderScreen';
import type { BigScreenStackParamList } from './routeTypes';

const pages: Pages<BigScreenStackParamList> = {
  BigScreen: placeholder,
};

export const BigScreenStackNavigator = () => <PageStack pages={pages} />;
