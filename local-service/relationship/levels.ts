/** What experience comes to, and what each level brings. */

export const LAST_LEVEL = 100;
const LEVELS_OF_A_STAGE = 20;
/** Past the last level. */
const EXP_OF_A_BOX = 3000;

/** Each level takes a little longer than the one before. */
export const expOfLevel = (level: number): number => (level - 1) * (level + 28);

export function levelAt(exp: number): number {
  let level = 1;
  while (level < LAST_LEVEL && exp >= expOfLevel(level + 1)) level += 1;
  return level;
}

export const stageOf = (level: number): number => Math.ceil(level / LEVELS_OF_A_STAGE);

export const boxesAt = (exp: number): number =>
  Math.max(0, Math.floor((exp - expOfLevel(LAST_LEVEL)) / EXP_OF_A_BOX));

/** The experience at which the present level or box came, and at which the next one will. */
export function stretchAt(exp: number): { from: number; to: number } {
  const level = levelAt(exp);
  const from = expOfLevel(level) + boxesAt(exp) * EXP_OF_A_BOX;
  return { from, to: level < LAST_LEVEL ? expOfLevel(level + 1) : from + EXP_OF_A_BOX };
}

/** A reward's code begins with its kind. */
export const kinds = {
  letter_with_image: { emoji: '💌', locked: 'A letter to you', unlocked: 'They wrote you a letter' },
  monologue_slot: { emoji: '💭', locked: 'An inner thought', unlocked: 'Read what they truly feel' },
  event_slot: { emoji: '📜', locked: 'A past event', unlocked: 'Hear a story from their past' },
  dream_slot: { emoji: '🌙', locked: 'A dream', unlocked: 'Look into one of their dreams' },
  memory_album: { emoji: '📔', locked: 'A memoir', unlocked: 'Leaf through the memories you share' },
  romantic_moment: { emoji: '🎬', locked: 'A special episode', unlocked: 'Watch your special episode' },
  pin_memory: { emoji: '📌', locked: 'More pinned memory', unlocked: 'They can keep more of you in mind' },
  calendar_summary: { emoji: '📖', locked: 'Their diary', unlocked: 'They keep a diary of your days' },
  gem_refund: { emoji: '💎', locked: '2000 gems', unlocked: 'They have 2000 gems for you' },
};

export type Kind = keyof typeof kinds;

export interface Prize {
  kind: Kind;
  code: string;
  level: number;
  gems?: number;
}

const levelsOfKind: Record<Kind, number[]> = {
  letter_with_image: [2, 20, 40, 60, 80],
  monologue_slot: [5, 7, 15, 35, 55, 75, 95],
  event_slot: [10],
  romantic_moment: [25, 45, 65],
  pin_memory: [30, 50, 70],
  calendar_summary: [30],
  dream_slot: [50],
  memory_album: [70, 90, 100],
  gem_refund: [85],
};

/** From the lowest level up. */
export const timeline: Prize[] = (Object.keys(levelsOfKind) as Kind[])
  .flatMap((kind) =>
    levelsOfKind[kind].map((level, index) => {
      const gems = kind === 'gem_refund' ? 2000 : undefined;
      return { kind, level, gems, code: `${kind}_${gems ?? index + 1}` };
    }),
  )
  .sort((one, other) => one.level - other.level);

export const needsClaim = ({ kind, level }: Prize): boolean =>
  level <= LAST_LEVEL && ['pin_memory', 'calendar_summary', 'gem_refund'].includes(kind);

const inBoxes: Kind[] = ['letter_with_image', 'gem_refund', 'dream_slot', 'monologue_slot', 'memory_album'];

/** What is in the surprise box with this number, counted from 1. */
export function prizeInBox(box: number): Prize {
  const kind = inBoxes[(box - 1) % inBoxes.length]!;
  const gems = kind === 'gem_refund' ? 300 : undefined;
  return { kind, gems, level: LAST_LEVEL + box, code: [kind, `box${box}`, gems].filter(Boolean).join('_') };
}

export const iconUrl = (emoji: string, origin: string): string =>
  `${origin}/media/icons/u${emoji.codePointAt(0)!.toString(16)}.png`;
