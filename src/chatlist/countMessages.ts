import type { ChattedItem } from '#/chatdata/types';

/** Some entries come without a count. */
export const countMessages = ({ message_num }: ChattedItem): number => Number(message_num) || 0;
