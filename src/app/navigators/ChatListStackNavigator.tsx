import type { ChatListStackParamList } from '#/navigation/routeTypes';
import { lazyScreen } from './lazyScreen';
import { PageStack, type Pages } from './PageStack';

const pages: Pages<ChatListStackParamList> = {
  ChatListPage: lazyScreen(() => import('#/chatlist/ChatList'), 'ChatList'),
};

export const ChatListStackNavigator = () => <PageStack pages={pages} />;
