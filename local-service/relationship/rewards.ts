import { type Endpoints, forUser, invalid, type UserCall } from '../endpoint';
import { pictureAddresses, videoAddresses } from '../pictures/shots';
import { hasRolePicture } from '../roleCards/roleCards';
import { type Bond, bondIn, type Reward } from './Bond';
import { compose, type Written } from './compose';
import { iconUrl, type Kind, kinds, LAST_LEVEL, needsClaim, timeline } from './levels';

const [MAKING, READY, FAILED] = [1, 2, 3];

/** The gems that make up for content that could not be made. */
const compensations: Partial<Record<Kind, number>> = {
  letter_with_image: 50,
  monologue_slot: 50,
  event_slot: 100,
  romantic_moment: 100,
  memory_album: 200,
  dream_slot: 200,
};

function earnedReward(bond: Bond, code: unknown, kind?: Kind): Reward {
  const reward = bond.rewards.get(String(code));
  if (!reward || needsClaim(reward) || (kind && reward.kind !== kind))
    throw invalid('Reward is not unlocked');
  return reward;
}

/** Content is begun when it is first asked for, and is there with the second or third question. */
function statusOf(bond: Bond, reward: Reward): number {
  const asksNeeded = reward.kind === 'romantic_moment' ? 3 : 2;
  reward.asks += 1;
  if (reward.asks < asksNeeded) return MAKING;
  if (!bond.failsContent) return READY;
  if (reward.asks === asksNeeded) bond.pay(compensations[reward.kind] ?? 0);
  return FAILED;
}

/** Rewards have takes of their own, far from those that a chat makes. */
const shotOf = ({ character }: Bond, { level }: Reward, page = 0) => ({
  of: character.id,
  take: 100_000 + level * 10 + page,
});

/** The pages are there once the status says so. */
function contentOf(call: UserCall, kind: Kind & Written) {
  const bond = bondIn(call);
  const reward = earnedReward(bond, call.body.reward_code, kind);
  if (!call.body.instance_id) throw invalid('Invalid instance_id');
  const status = statusOf(bond, reward);
  const texts = status === READY ? compose(bond.character, kind, reward.code) : [];
  const pages = texts.map((content, page) => ({
    content,
    image_url: pictureAddresses(shotOf(bond, reward, page), call.origin).url,
  }));
  return { status, pages, content: texts[0] ?? '', feedback: { feedback_type: reward.feedback } };
}

/** Rewards of these kinds by level, the locked ones too. */
function listOf(call: UserCall, ...wanted: Kind[]) {
  const bond = bondIn(call);
  const { character, rewards } = bond;
  const fromBoxes = [...rewards.values()].filter(({ level }) => level > LAST_LEVEL);
  const prizes = [...timeline, ...fromBoxes].filter(({ kind }) => wanted.includes(kind));
  const items = prizes.slice(0, call.body.size).map(({ code, kind, level }) => {
    const reward = rewards.get(code);
    const [content = ''] =
      reward && kind !== 'romantic_moment' ? compose(character, kind as Written, code) : [];
    return {
      reward_code: code,
      instance_id: reward?.instanceId ?? '',
      level,
      is_unlocked: !!reward,
      icon_url: iconUrl(kinds[kind].emoji, call.origin),
      type: kind,
      created_at: reward?.earnedAt ?? 0,
      content,
    };
  });
  return { items, is_active: prizes.some(({ code }) => rewards.get(code)?.isTaken === false) };
}

export const rewardEndpoints: Endpoints = {
  '/relationship/reward/letter_and_memory/list': forUser((call) =>
    listOf(call, 'letter_with_image', 'memory_album'),
  ),
  '/relationship/reward/monologue_and_dream/list': forUser((call) =>
    listOf(call, 'monologue_slot', 'dream_slot'),
  ),
  '/relationship/reward/event_and_moment/list': forUser((call) => {
    const events = listOf(call, 'event_slot');
    const moments = listOf(call, 'romantic_moment');
    return {
      events: events.items.map(({ created_at, content, ...item }) => ({
        ...item,
        event: { created_at, content },
      })),
      romantic_moments: moments.items.map(({ created_at, content, ...item }) => ({
        ...item,
        romantic_moment: { created_at },
      })),
      is_active: events.is_active || moments.is_active,
    };
  }),

  '/relationship/reward/letter/get': forUser((call) => {
    const { status, pages, feedback } = contentOf(call, 'letter_with_image');
    return { letter: { status, content: '', image_url: '', ...pages[0] }, feedback };
  }),
  '/relationship/reward/memory/get': forUser((call) => {
    const { status, pages, feedback } = contentOf(call, 'memory_album');
    return { memory: { status, sections_json: status === READY ? JSON.stringify(pages) : '' }, feedback };
  }),
  '/relationship/reward/monologue/get': forUser((call) => {
    const { status, content, feedback } = contentOf(call, 'monologue_slot');
    return { monologue: { status, content }, feedback };
  }),
  '/relationship/reward/event/get': forUser((call) => {
    const { status, content, feedback } = contentOf(call, 'event_slot');
    return { status, event: { content }, feedback };
  }),
  '/relationship/reward/dream/get': forUser((call) => {
    const { status, content } = contentOf(call, 'dream_slot');
    return { dream: { status, content } };
  }),
  '/relationship/reward/romantic_moment/generate': forUser((call) => {
    const bond = bondIn(call);
    const reward = earnedReward(bond, call.body.reward_code, 'romantic_moment');
    if (!hasRolePicture(call.user, bond.character.id)) throw invalid('The role card has no picture');
    const status = statusOf(bond, reward);
    return {
      status,
      video_url: status === READY ? videoAddresses(shotOf(bond, reward), call.origin).url : '',
    };
  }),

  '/relationship/reward/mark_read': forUser((call) => {
    earnedReward(bondIn(call), call.body.reward_code).isTaken = true;
  }),
  '/relationship/reward/feedback/submit': forUser((call) => {
    const { reward_code, feedback_type } = call.body;
    if (![0, 1, 2].includes(feedback_type)) throw invalid('Invalid feedback_type');
    earnedReward(bondIn(call), reward_code).feedback = feedback_type;
  }),
};
