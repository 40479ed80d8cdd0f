import { type Endpoints, forUser } from '../endpoint';

const FREE_IMAGES_A_DAY = 3;

/** Pictures and videos made from a chat. Nobody has any yet. */
export const chatMediaEndpoints: Endpoints = {
  '/chat/media/get_latest': forUser(() => null),
  '/chat/media/image/free_count': forUser(() => ({ count: FREE_IMAGES_A_DAY })),
};
