import { PageStack, type Pages } from './PageStack';
import { placeholder } from './PlaceholderScreen';
import type { NotificationStackParamList } from './routeTypes';

const pages: Pages<NotificationStackParamList> = {
  Notification: placeholder,
  NotificationDetail: placeholder,
};

export const NotificationStackNavigator = () => <PageStack pages={pages} />;
