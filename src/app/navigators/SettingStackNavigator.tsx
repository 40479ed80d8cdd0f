import type { SettingStackParamList } from '#/navigation/routeTypes';
import { lazyScreen } from './lazyScreen';
import { PageStack, type Pages } from './PageStack';

const pages: Pages<SettingStackParamList> = {
  Settings: lazyScreen(() => import('#/settings/pages/SettingsPage'), 'SettingsPage'),
  About: lazyScreen(() => import('#/settings/pages/AboutPage'), 'AboutPage'),
  Delete: lazyScreen(() => import('#/settings/leaving/DeletePage'), 'DeletePage'),
  Reset: lazyScreen(() => import('#/settings/leaving/ResetPage'), 'ResetPage'),
  Feedback: lazyScreen(() => import('#/settings/feedback/FeedbackPage'), 'FeedbackPage'),
  FollowUs: lazyScreen(() => import('#/settings/pages/FollowUsPage'), 'FollowUsPage'),
  Language: lazyScreen(() => import('#/settings/pages/LanguagePage'), 'LanguagePage'),
  Security: lazyScreen(() => import('#/settings/pages/SecurityPage'), 'SecurityPage'),
  Blacklist: lazyScreen(() => import('#/profile/blocked/BlacklistPage'), 'BlacklistPage'),
  BlacklistSearch: lazyScreen(() => import('#/profile/blocked/BlacklistSearchPage'), 'BlacklistSearchPage'),
  Widget: lazyScreen(() => import('#/widget/WidgetPage'), 'WidgetPage'),
};

export const SettingStackNavigator = () => <PageStack pages={pages} />;
