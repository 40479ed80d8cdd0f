import { lazyScreen } from './lazyScreen';
import { PageStack, type Pages } from './PageStack';
import type { ChatListStackParamList } from './routeTypes';

const pages: Pages<ChatListStackParamList> = {
  ChatListPage: lazyScreen(() => import('#/chatlist/ChatList'), 'ChatList'),
};

export const ChatListStackNavigator = () => <PageStack pages={pages} />;
