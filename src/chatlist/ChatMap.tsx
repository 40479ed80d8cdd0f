import type { ChattedItem } from '#/chat/core/types';
import type { ChattedListChange } from './useUserChattedList';

interface Props {
  data: ChattedItem[];
  mutate: ChattedListChange;
  setSelectedItem: (item: ChattedItem) => void;
  setSelectedModalShow: (show: boolean) => void;
  onListRendered: () => void;
}
export const ChatMap = (_: Props) => null;
