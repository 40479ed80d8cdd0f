import { fitting, recordsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';
import {
  type CheckInInfo,
  type ClaimState,
  COMMENT_TASK_CHANNEL,
  type CoinLog,
  type CollectGemChannel,
  type CommentTaskStatus,
  type GemBill,
  type InvitationCodeCheck,
  type RoleCardVideoActivityInfo,
  type WalletReply,
} from './types';

/** For answers that mean nothing without data. */
const demand = async <T>(path: string, failure: string, body?: object, model?: T) =>
  requireData(fitting(await authRead<T>(path, body), model), failure);

const askFlag = async (path: string, flag: string) =>
  !!(await authRead<Record<string, boolean>>(path))?.[flag];

// Balances and their histories

const wallet: Required<WalletReply> = {
  gem_amount: 0,
  left_free_msg_amount: 0,
  has_inf_msg: false,
  next_refresh_time: 0,
  coin_amount: 0,
};

export const getUserWalletUrl = '/wallet/info';
/** A reward or an exchange may wait for the balances, so the answer has a limit. */
export const getUserWallet = async () =>
  requireData(
    fitting<WalletReply>(await authRead(getUserWalletUrl, undefined, { timeout: 15_000 }), wallet),
    'No user wallet info data',
  );

/** Pages count from 0. */
export async function getGemBills(page = 0, size = 10) {
  type Reply = { list?: GemBill[]; page: number; total: number };
  const reply = await demand<Reply>('/user/gem_bill_v2', 'Get gem bills failed', { page, size });
  return { ...reply, list: recordsOf(reply.list) };
}

/** Pages count from 1. */
export async function getCoinLogs(page = 1, size = 10) {
  type Reply = { coin_logs?: CoinLog[]; current_page: number; total_pages: number };
  const reply = await demand<Reply>('/subscription/wallet/coin/log', 'Get coin logs failed', { page, size });
  return { ...reply, coin_logs: recordsOf(reply.coin_logs) };
}

export const exchangeCoinToGem = async (coin_exchange_amount: number) =>
  requireData(
    await authPost<object>('/wallet/coin/exchange', { coin_exchange_amount }),
    'Exchange coin to gem failed',
  );

// Check-in

export const getCheckInInfoUrl = '/checkin/info';
export const getCheckInInfo = () => demand<CheckInInfo>(getCheckInInfoUrl, 'No checkIn info data');

export const newUserCheckInInfoUrl = '/checkin/new_user_info';
export const getNewUserCheckInInfo = () =>
  demand<CheckInInfo>(newUserCheckInInfoUrl, 'No new user check in info data');

export const checkInUrl = '/checkin';
export const checkIn = () => authPost(checkInUrl);

// Gems that are collected once from a channel

export const getGemActivityUrl = '/activity/collect_gem/record';
export const getGemActivityInfo = (channel: CollectGemChannel) => authRead(getGemActivityUrl, { channel });

export const gemActivityUrl = '/activity/collect_gem';
/** Claims the channel's gems. */
export const getGemActivity = (channel: CollectGemChannel) => authPost(gemActivityUrl, { channel });

export const getFollowUsGemUrl = '/activity/collect_gem/list';
export const getFollowUsGemList = () =>
  demand<Partial<Record<number, { has_collected: boolean }>>>(getFollowUsGemUrl, 'Failed to get list');

// Invitations

export const getInvitationDetailUrl = '/user/invitation/detail';
export const getInvitationDetail = () =>
  demand(getInvitationDetailUrl, 'Get invitation detail failed', undefined, {
    invitation_code: '',
    invite_user_num: 0,
  });

export const checkInvitationCodeUrl = '/user/invitation/info';
export const getCheckInvitationCode = (invitation_code: string) =>
  demand<InvitationCodeCheck>(checkInvitationCodeUrl, 'Check invitation code failed', { invitation_code });

export const newUserInvitationUrl = '/user/invitation/enter';
/** Claims the gems that an invitation gives to a new user. */
export const getNewUserInvitationGem = async (invitation_code: string) =>
  requireData(
    await authPost<{ gem_bonus_num?: number }>(newUserInvitationUrl, { invitation_code }),
    'Claim failure',
  );

export const hasInvitationGemUrl = '/user/invitation/is_claimed';
export const getHasInvitationGem = () =>
  demand<{ is_claimed: boolean }>(hasInvitationGemUrl, 'Check invitation gem failed');

// Missions. Of each: whether it is done, whether its gems were claimed, and the claim.

export const createCharacterHasCreatedUrl = '/character/create/has_created';
export const createCharacterHasCreated = () => askFlag(createCharacterHasCreatedUrl, 'has_created');
export const createCharacterBonusHasClaimedUrl = '/character/create/bonus/has_claimed';
export const createCharacterBonusHasClaimed = () => authRead<ClaimState>(createCharacterBonusHasClaimedUrl);
export const createCharacterBonusUrl = '/character/create/bonus';
export const createCharacterBonus = () => authPost(createCharacterBonusUrl);

export const roleCardHasCreatedUrl = '/user/profile_card/create/has_created';
export const roleCardHasCreated = () => askFlag(roleCardHasCreatedUrl, 'has_created');
export const roleCardBonusHasClaimedUrl = '/user/profile_card/create/bonus/has_claimed';
export const roleCardBonusHasClaimed = () => authRead<ClaimState>(roleCardBonusHasClaimedUrl);
export const roleCardBonusUrl = '/user/profile_card/create/bonus';
export const roleCardBonus = () => authPost(roleCardBonusUrl);

export const autoImgHasGeneratedUrl = '/user/auto_img/has_generated';
export const getAutoImgHasGenerated = () => askFlag(autoImgHasGeneratedUrl, 'has_generated');
export const autoImgGenerateBonusHasClaimedUrl = '/user/auto_img/generate/bonus/has_claimed';
export const getAutoImgGenerateBonusHasClaimed = () =>
  authRead<ClaimState>(autoImgGenerateBonusHasClaimedUrl);
export const autoImgGenerateBonusUrl = '/user/auto_img/generate/bonus';
export const getAutoImgGenerateBonus = () => authPost(autoImgGenerateBonusUrl);

export const claudeChatHasCompletedUrl = '/user/claude/has_chatted';
export const claudeChatHasCompleted = () => askFlag(claudeChatHasCompletedUrl, 'has_chatted');
export const claudeChatBonusHasClaimedUrl = '/user/claude/chat/bonus/has_claimed';
export const claudeChatBonusHasClaimed = () => authRead<ClaimState>(claudeChatBonusHasClaimedUrl);
export const claudeChatBonusUrl = '/user/claude/chat/bonus';
export const claudeChatBonus = () => authPost(claudeChatBonusUrl);

/** One answer tells all of the video mission. */
export const roleCardVideoActivityInfoUrl = '/activity/role_card_video/info';
export const getRoleCardVideoActivityInfo = () =>
  demand<RoleCardVideoActivityInfo>(roleCardVideoActivityInfoUrl, 'No role card video activity info data');
export const autoVideoGenerateBonusUrl = '/user/role_card_video/generate/bonus';
export const getAutoVideoGenerateBonus = () => authPost(autoVideoGenerateBonusUrl);

export const coinExchangeGemsProgressUrl = '/wallet/coin/exchange/total';
export async function getCoinExchangeGemsProgress() {
  const failure = 'No coin exchange gems progress data';
  const model = { coin_exchange_total: 0 };
  return (await demand(coinExchangeGemsProgressUrl, failure, undefined, model)).coin_exchange_total ?? 0;
}
export const coinExchangeGemsHasClaimedUrl = '/user/coin/exchange/total/bonus/has_claimed';
export async function getCoinExchangeGemsHasClaimed() {
  const failure = 'No coin exchange gems has claimed data';
  return (await demand<ClaimState>(coinExchangeGemsHasClaimedUrl, failure)).has_claimed;
}
export const coinExchangeGemsBonusUrl = '/user/coin/exchange/total/bonus';
export const getCoinExchangeGemsBonus = () => authPost(coinExchangeGemsBonusUrl);

export const commentTaskStatusUrl = '/comment/task';
export const getCommentTaskStatus = () => authRead<{ status: CommentTaskStatus }>(commentTaskStatusUrl);
export const commentBonusHasClaimedUrl = '/comment/bonus/has_claimed';
export const getCommentBonusHasClaimed = () => authRead<ClaimState>(commentBonusHasClaimedUrl);
export const claimCommentTaskBonus = () => authPost(gemActivityUrl, { channel: COMMENT_TASK_CHANNEL });
