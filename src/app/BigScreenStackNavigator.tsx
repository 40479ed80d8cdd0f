import type { BigScreenStackParamList } from '#/navigation/routeTypes';
import { PageStack, type Pages } from './PageStack';
import { placeholder } from './PlaceholderScreen';

const pages: Pages<BigScreenStackParamList> = {
  BigScreen: placeholder,
};

export const BigScreenStackNavigator = () => <PageStack pages={pages} />;
