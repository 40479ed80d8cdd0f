import type { ServiceUser } from '../accounts/users';
import { chatOf, chatsOf } from '../chat/chats';
import { type Endpoints, forUser, invalid, listIn } from '../endpoint';
import { type Bond, bondIn, bondOf } from './Bond';
import { chatStatsOf, diaryEndpoints, hasUnreadDiary } from './diaries';
import { giftEndpoints } from './gifts';
import { iconUrl, kinds, LAST_LEVEL, needsClaim, type Prize, stageOf, stretchAt, timeline } from './levels';
import { momentEndpoints } from './moments';
import { rewardEndpoints } from './rewards';
import './pasts';

function statusOf({ instance: { id, exp }, level, isOn }: Bond) {
  const { from, to } = stretchAt(exp);
  return {
    current_level: stageOf(level),
    current_sub_level: level,
    instance_id: id,
    relationship_value: exp,
    next_level_required: to,
    level_progress: Math.floor(((exp - from) / (to - from)) * 100),
    is_relationship_open: isOn,
  };
}

function entryOf({ rewards }: Bond, prize: Prize, origin: string) {
  const reward = rewards.get(prize.code);
  const { emoji, locked, unlocked } = kinds[prize.kind];
  return {
    reward_code: prize.code,
    name: prize.code,
    status: !reward ? 'locked' : needsClaim(reward) && !reward.isTaken ? 'achievable' : 'granted',
    client_meta: { reward_icon_key: iconUrl(emoji, origin), locked_msg: locked, unlocked_msg: unlocked },
    params_schema: JSON.stringify({ value: prize.gems }),
  };
}

function nodesOf(bond: Bond, origin: string) {
  const levels = [...new Set(timeline.map(({ level }) => level)), LAST_LEVEL + 1];
  return levels.map((level) => ({
    level,
    rewards: timeline.filter((prize) => prize.level === level).map((prize) => entryOf(bond, prize, origin)),
  }));
}

/** With the characters that the user has talked to. */
const bondsOf = (user: ServiceUser): Bond[] =>
  chatsOf(user)
    .filter((chat) => !chat.isStory)
    .map(bondOf)
    .filter(({ days, instance }) => days.size > 0 || instance.exp > 0);

export const relationshipEndpoints: Endpoints = {
  ...rewardEndpoints,
  ...giftEndpoints,
  ...diaryEndpoints,
  ...momentEndpoints,

  '/user/character/relationship/get': forUser((call) => statusOf(bondIn(call))),
  '/user/character/relationship/batch_get': forUser(({ body, user }) => ({
    items: bondsOf(user)
      .filter(({ chat }) => listIn(body.character_ids)?.includes(chat.id))
      .map((bond) => ({ character_id: bond.chat.id, ...statusOf(bond) })),
  })),
  '/user/chatted/character/highest_relationship': forUser(({ user }) => {
    const [closest] = bondsOf(user).sort((one, other) => other.level - one.level);
    return closest && { character_id: closest.chat.id };
  }),
  '/user/character/relationship/reset': forUser((call) => bondIn(call).reset()),

  '/user/character/relationship/switch/status': forUser(({ user, body }) => ({
    final_enabled: bondOf(chatOf(user, body.character_id)).isOn,
  })),
  '/user/character/relationship/switch/update': forUser((call) => {
    bondIn(call).isSwitchedOn = !!call.body.is_enabled;
  }),

  '/user/character/relationship/reward/get': forUser((call) => {
    const bond = bondIn(call);
    return { nodes: nodesOf(bond, call.origin), chat_stats: chatStatsOf(bond) };
  }),
  '/user/character/relationship/reward/red_dot': forUser((call) => {
    const bond = bondIn(call);
    return {
      is_active: [...bond.rewards.values()].some(({ isTaken }) => !isTaken),
      calendar_status: hasUnreadDiary(bond),
    };
  }),
  '/user/character/relationship/reward/claim': forUser((call) => {
    const bond = bondIn(call);
    const { reward_code, need_sub_level } = call.body;
    const reward = bond.rewards.get(reward_code);
    if (!reward || !needsClaim(reward) || reward.level !== need_sub_level) throw invalid('Nothing to claim');
    if (reward.isTaken) throw invalid('Reward was claimed already');
    bond.take(reward);
    return { claimed: true };
  }),
};
