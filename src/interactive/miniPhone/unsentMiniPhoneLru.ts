import { UnsentMessages } from '#/chatdata/state/unsentMessages';
import type { MiniPhoneMessage } from './types';

/** By conversation. */
export const unsentMiniPhoneLru = new UnsentMessages<MiniPhoneMessage>('mini_phone_unsent_lru');
