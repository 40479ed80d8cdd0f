import { type Bill, type Cost, spendGems } from '../gems';
import type { Chat } from './chats';

/** Takes gems for something in a chat, by default for a word of the partner's. Their creator gets a share. */
export const pay = (
  { user, name, partner, isStory }: Chat,
  gems: number,
  kind: Cost['kind'],
  reference = partner.id,
): Bill =>
  spendGems(user, gems, {
    kind,
    title: name,
    reference,
    creatorId: partner.creator,
    scene: isStory ? 'story' : undefined,
  });
