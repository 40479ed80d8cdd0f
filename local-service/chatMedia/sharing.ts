import { perUser, type ServiceUser } from '../accounts/users';
import { todayOf } from '../days';
import { type Endpoints, forUser, invalid } from '../endpoint';
import { giveGems } from '../gems';
import { isForbidden } from '../isForbidden';
import { findMaterial, type Material } from './materials';

/** Nothing of this character may be shared. */
const UNSHAREABLE_CHARACTER = '1302';
const REWARDS = { image: 5, video: 20 };
const REWARDED_A_DAY = 3;

/** The day on which each material earned its gems. */
const rewardsOf = perUser(() => new Map<Material, number>());

const rewardedToday = (user: ServiceUser, type: Material['type']) =>
  [...rewardsOf(user)].filter(([material, day]) => material.type === type && day === todayOf(user)).length;

export const sharingEndpoints: Endpoints = {
  '/share/moderation': forUser(({ body }) => ({
    ok: body.character_id !== UNSHAREABLE_CHARACTER && !isForbidden(body.messages ?? ''),
  })),

  '/user/share/character': forUser(() => ({ message: 'success' })),

  '/material_share/task/progress': forUser(({ user }) => ({
    image_reward_count: rewardedToday(user, 'image'),
    video_reward_count: rewardedToday(user, 'video'),
  })),

  '/material_share/material/status': forUser(({ user, body }) => {
    const material = findMaterial(user, body.material_id);
    return { has_reward: !!material && rewardsOf(user).has(material) };
  }),

  '/material_share/task/reward': forUser(({ user, body }) => {
    const material = findMaterial(user, body.material_id);
    if (!material) throw invalid('Material does not exist');
    const { type, id } = material;
    if (rewardsOf(user).has(material) || rewardedToday(user, type) >= REWARDED_A_DAY) {
      throw invalid('This share earns no reward');
    }
    rewardsOf(user).set(material, todayOf(user));
    giveGems(user, REWARDS[type], { kind: 'task', title: `Share ${type}`, reference: id });
  }),
};
