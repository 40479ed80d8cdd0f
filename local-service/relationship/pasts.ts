/** Nobody chats for weeks to see a relationship: the demo account has five, and a test can ask for any. */

import type { ServiceUser } from '../accounts/users';
import { chatOf } from '../chat/chats';
import { addMaterial } from '../chatMedia/materials';
import { DAY_MS, earlier, now, nowInSeconds } from '../clock';
import { todayOf } from '../days';
import { giveRoleCard } from '../roleCards/roleCards';
import { addSample } from '../samples';
import { addControls, userAt } from '../server/control';
import { bondOf } from './Bond';
import { writeDiary } from './diaries';
import { expOfLevel, stretchAt } from './levels';

interface Past {
  characterId: string;
  level?: number;
  /** One reply is missing to the next level, or to the next surprise box. */
  isAboutToRise?: boolean;
  /** Rewards up to this level were read or claimed; gems never are. */
  takenUpTo?: number;
  /** The days with a chat, counted back from that of the last message. */
  days?: number[];
  /** The character wrote about each of these days but the last, and the newest few are unread. */
  hasDiary?: boolean;
  hasRolePicture?: boolean;
  failsContent?: boolean;
  moments?: number;
}

const UNREAD_DIARIES = [1, 2, 5, 31];

function givePast(user: ServiceUser, past: Past): void {
  const { characterId, level, takenUpTo = 0, days = [], moments = 0 } = past;
  const chat = chatOf(user, characterId);
  const bond = bondOf(chat);
  chat.isListed = true;
  bond.failsContent = !!past.failsContent;
  if (past.hasRolePicture) giveRoleCard(user, characterId, 'user/avatar/default/traveller.png');

  const lastDay = earlier(now() - chat.active.newest!.timestamp * 1000, () => todayOf(user));
  for (const daysAgo of days) {
    bond.days.set(lastDay - daysAgo, 6);
    if (!past.hasDiary || daysAgo === 0) continue;
    writeDiary(bond, lastDay - daysAgo, UNREAD_DIARIES.includes(daysAgo) ? 0 : nowInSeconds());
  }

  if (level) {
    const exp = past.isAboutToRise ? stretchAt(expOfLevel(level)).to - 1 : expOfLevel(level);
    for (const reward of bond.reach(exp)) {
      const daysAgo = Math.floor(Math.max(0, ...days) * (1 - reward.level / level));
      reward.earnedAt = chat.active.newest!.timestamp - (daysAgo * DAY_MS) / 1000;
      if (reward.level <= takenUpTo && !reward.gems) reward.isTaken = true;
    }
  }

  for (let number = moments; number > 0; number -= 1) {
    const material = addMaterial(user, {
      chatId: characterId,
      type: number % 7 === 3 ? 'video' : 'image',
      form: number === 3 ? 'reel' : undefined,
      createdAt: nowInSeconds() - number * 20 * 3600,
    });
    if (number % 9 === 5) material.collectedAt = material.createdAt;
  }
}

const upTo = (count: number, step = 1, first = 0) =>
  Array.from({ length: count }, (_, index) => first + index * step);

const demoPasts: Past[] = [
  // Bram
  { characterId: '1102', level: 1, days: [0] },
  // Marisol
  {
    characterId: '1801',
    level: 29,
    takenUpTo: 20,
    days: [...upTo(12), ...upTo(12, 3, 13)],
    hasDiary: true,
    moments: 45,
  },
  // Juno
  { characterId: '1201', level: 40, takenUpTo: 20, days: upTo(20, 2), hasRolePicture: false },
  // Mayor Biscuit
  { characterId: '1605', level: 80, days: upTo(60, 2), failsContent: true },
  // Hettie
  { characterId: '1405', level: 100, takenUpTo: 85, days: [...upTo(3), ...upTo(90, 2, 4)], hasDiary: true },
];

addSample((demo) => {
  for (const past of demoPasts) givePast(demo, { isAboutToRise: true, hasRolePicture: true, ...past });
});

addControls({ relationship: ({ email, ...past }) => givePast(userAt(email), past) });
