import type { NotificationStackParamList } from '#/navigation/routeTypes';
import { PageStack, type Pages } from './PageStack';
import { placeholder } from './PlaceholderScreen';

const pages: Pages<NotificationStackParamList> = {
  Notification: placeholder,
  NotificationDetail: placeholder,
};

export const NotificationStackNavigator = () => <PageStack pages={pages} />;
