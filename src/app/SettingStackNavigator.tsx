import type { SettingStackParamList } from '#/navigation/routeTypes';
import { lazyScreen } from './lazyScreen';
import { PageStack, type Pages } from './PageStack';
import { placeholder } from './PlaceholderScreen';

const pages: Pages<SettingStackParamList> = {
  Settings: placeholder,
  About: placeholder,
  Delete: placeholder,
  Reset: placeholder,
  Feedback: placeholder,
  FollowUs: placeholder,
  Language: placeholder,
  Security: placeholder,
  Blacklist: lazyScreen(() => import('#/profile/blocked/BlacklistPage'), 'BlacklistPage'),
  BlacklistSearch: lazyScreen(() => import('#/profile/blocked/BlacklistSearchPage'), 'BlacklistSearchPage'),
  Widget: lazyScreen(() => import('#/widget/WidgetPage'), 'WidgetPage'),
};

export const SettingStackNavigator = () => <PageStack pages={pages} />;
