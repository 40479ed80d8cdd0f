import type { ServiceUser } from '../accounts/users';
import type { PlacedMaterial } from '../chat/Conversation';
import type { Chat } from '../chat/chats';
import { pause, Refusal } from '../endpoint';
import { isForbidden } from '../isForbidden';
import { settings } from '../settings';
import { findVideo } from '../videos/findVideo';
import { place } from './history';
import { addressesOf, keepMaterial, type Material, planMaterial } from './materials';

const NOT_ALLOWED = 7;
const MAKING_MS = { image: 1500, video: 3000, polaroid: 3000, reel: 20_000 };

export function requireAllowed({ active }: Chat): void {
  const told = active.messages.findLast(({ sender_type }) => sender_type === 'user');
  if (isForbidden(told?.content)) throw new Refusal(NOT_ALLOWED, 'This content cannot be generated');
}

/** Takes as long as the real thing would, also when the client hangs up. */
export function work(material: Material): Promise<void> {
  // The file is ready when it is asked for. A failure shows then.
  findVideo(addressesOf(material, '').url.slice('/media/'.length))?.catch(() => {});
  return pause(MAKING_MS[material.shot.form ?? material.type] / settings.pace);
}

export function finish(user: ServiceUser, placed: PlacedMaterial): PlacedMaterial {
  placed.isPending = false;
  keepMaterial(user, placed.material);
  return placed;
}

export const planFor = ({ user, partner }: Chat, type: Material['type'], form?: Material['shot']['form']) =>
  planMaterial(user, { chatId: partner.id, type, form });

/** Makes a planned picture or video. It can't fail: whatever may be refused is checked before. */
export async function make(chat: Chat, material: Material): Promise<PlacedMaterial> {
  const placed = place(chat.active, material);
  await work(material);
  return finish(chat.user, placed);
}
