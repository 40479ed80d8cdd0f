import { type Bill, type Cost, spendGems } from '../gems';
import type { Chat } from './chats';

/** Takes gems for something in a chat. The partner's creator gets a share. */
export const pay = ({ user, name, partner, isStory }: Chat, gems: number, kind: Cost['kind']): Bill =>
  spendGems(user, gems, {
    kind,
    title: name,
    reference: partner.id,
    creatorId: partner.creator,
    scene: isStory ? 'story' : undefined,
  });
