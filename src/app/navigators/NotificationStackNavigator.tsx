import type { NotificationStackParamList } from '#/navigation/routeTypes';
import { lazyScreen } from './lazyScreen';
import { PageStack, type Pages } from './PageStack';
import { returnTo } from './stackRouters';

const pages: Pages<NotificationStackParamList> = {
  Notification: lazyScreen(() => import('#/inbox/list/Letter'), 'Letter'),
  NotificationDetail: lazyScreen(() => import('#/inbox/detail/LetterDetail'), 'LetterDetail'),
};

export const NotificationStackNavigator = () => <PageStack pages={pages} router={returnTo('Notification')} />;
