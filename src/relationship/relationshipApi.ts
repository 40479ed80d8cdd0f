/** Levels, the timeline and gifts. What rewards hold is in `rewardApi.ts`, the diaries in `days/daysApi.ts`. */

import { listOf, recordsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { BASE_API_URL } from '#/net/http';
import { authRead, readRecord } from '#/net/reads';
import { normalizeRelationshipGiftInventory } from './gifts';
import type {
  CharRelationshipStatus,
  Gift,
  GiftAnswer,
  ListedRelationshipStatus,
  RelationshipSummary,
  RewardClaim,
  RewardRedDotStatus,
} from './types';

const STATUS = '/user/character/relationship/get';
const RED_DOT = '/user/character/relationship/reward/red_dot';

/** With a character's id, each is the key of a cache entry that all screens share. */
export const getCharRelationshipStatusUrl = BASE_API_URL + STATUS;
export const getChatRedDotStatusUrl = BASE_API_URL + RED_DOT;

const status: Required<ListedRelationshipStatus> = {
  character_id: '',
  current_level: 0,
  current_sub_level: 0,
  instance_id: '',
  relationship_value: 0,
  next_level_required: 0,
  level_progress: 0,
  is_relationship_open: false,
};

export const getCharRelationshipStatus = (character_id: string) =>
  readRecord<CharRelationshipStatus>(STATUS, { character_id }, status);

export const batchGetChatHistoryRelationship = async (character_ids: string[]) =>
  listOf<ListedRelationshipStatus>(
    status,
    (
      await authRead<{ items?: ListedRelationshipStatus[] }>('/user/character/relationship/batch_get', {
        character_ids,
      })
    )?.items,
  );

export const resetCharacterRelationship = (character_id: string) =>
  authPost('/user/character/relationship/reset', { character_id });

/** Whether the relationship runs with this character. */
export const getRelationshipStatus = async (character_id: string) =>
  (
    await authRead<{ final_enabled?: boolean }>('/user/character/relationship/switch/status', {
      character_id,
    })
  )?.final_enabled;

export const updateRelationshipStatus = (body: { character_id: string; is_enabled: boolean }) =>
  authPost('/user/character/relationship/switch/update', body);

export const getRelationshipSummary = (character_id: string) =>
  authRead<RelationshipSummary>('/user/character/relationship/reward/get', { character_id });

export const getRewardList = async (character_id: string) =>
  recordsOf((await getRelationshipSummary(character_id))?.nodes, 'level');

export const getChatRedDotStatus = (character_id: string) =>
  authRead<RewardRedDotStatus>(RED_DOT, { character_id });

export const claimReward = (claim: RewardClaim) =>
  authPost<{ claimed?: boolean }>('/user/character/relationship/reward/claim', claim);

/** "direct" pays with gems, "inventory" takes from the user's stock. */
export const sendRelationshipGift = (gift: Gift & { pay_mode: 'direct' | 'inventory' }) =>
  authPost<GiftAnswer>('/user/character/relationship/gift/send', gift);

/** Takes from the stock, and pays for the rest with gems. */
export const sendMixedRelationshipGift = (gift: Gift & { idempotency_key: string }) =>
  authPost<GiftAnswer>('/user/character/relationship/gift/send_mixed', gift);

/** How many of a gift the user has in stock. */
export const getRelationshipGiftInventory = async (body: { gift_code: string }) =>
  normalizeRelationshipGiftInventory(
    await authRead('/user/character/relationship/gift/inventory', body),
    body.gift_code,
  );
