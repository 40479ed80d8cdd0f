import { clearWithChats } from '#/stores/userData';
import { PersistLRU } from './PersistLRU';

/** Where the user has said something, as far as this device knows: the greeting is not what was said last there. */
export const begunChats = new PersistLRU<true>('begun_chats', 100);

clearWithChats(() => begunChats.clear());
