import type { ProfileStackParamList } from '#/navigation/routeTypes';
import { lazyScreen } from './lazyScreen';
import { PageStack, type Pages } from './PageStack';

const pages: Pages<ProfileStackParamList> = {
  UserProfile: lazyScreen(() => import('#/profile/page/UserProfilePage'), 'UserProfilePage'),
  UserCoins: lazyScreen(() => import('#/wallet/coins/CoinsExchangePage'), 'CoinsExchangePage'),
  WithdrawPage: lazyScreen(() => import('#/wallet/coins/withdrawal/WithdrawPage'), 'WithdrawPage'),
  WithdrawExplain: lazyScreen(
    () => import('#/wallet/coins/withdrawal/WithdrawExplainPage'),
    'WithdrawExplainPage',
  ),
  WithdrawStatus: lazyScreen(
    () => import('#/wallet/coins/withdrawal/WithdrawStatusPage'),
    'WithdrawStatusPage',
  ),
  Follow: lazyScreen(() => import('#/profile/follow/Follow'), 'Follow'),
  EditRoleCard: lazyScreen(() => import('#/character/roleCard/editor/EditRoleCard'), 'EditRoleCard'),
};

export const ProfileStackNavigator = () => <PageStack pages={pages} />;
