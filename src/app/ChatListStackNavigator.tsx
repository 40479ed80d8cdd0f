import { PageStack, type Pages } from './PageStack';
import { placeholder } from './PlaceholderScreen';
import type { ChatListStackParamList } from './routeTypes';

const pages: Pages<ChatListStackParamList> = {
  ChatListPage: placeholder,
};

export const ChatListStackNavigator = () => <PageStack pages={pages} />;
