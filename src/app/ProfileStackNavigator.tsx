import type { ProfileStackParamList } from '#/navigation/routeTypes';
import { PageStack, type Pages } from './PageStack';
import { placeholder } from './PlaceholderScreen';

const pages: Pages<ProfileStackParamList> = {
  UserProfile: placeholder,
  UserCoins: placeholder,
  WithdrawPage: placeholder,
  WithdrawExplain: placeholder,
  WithdrawStatus: placeholder,
  Follow: placeholder,
  EditRoleCard: placeholder,
};

export const ProfileStackNavigator = () => <PageStack pages={pages} />;
