import { i18nKey, type TextKey } from '#/i18n/i18nKey';

/** How a reward's code begins says what it is; the rest tells rewards of one kind apart. */
export const REWARD_CODE_PREFIX = {
  LETTER_WITH_IMAGE: 'letter_with_image_',
  MEMORY_ALBUM: 'memory_album_',
  MONOLOGUE_SLOT: 'monologue_slot_',
  DREAM_SLOT: 'dream_slot_',
  EVENT_SLOT: 'event_slot_',
  ROMANTIC_MOMENT: 'romantic_moment_',
  PIN_MEMORY: 'pin_memory_',
  GEM_REFUND: 'gem_refund_',
  CALENDAR_SUMMARY: 'calendar_summary_',
} as const;

export type RewardKind = keyof typeof REWARD_CODE_PREFIX;

export const REWARD_STATUS = { GRANTED: 'granted', ACHIEVABLE: 'achievable', LOCKED: 'locked' } as const;

/** The `type` of a reward's card in the chat. */
export const RELATIONSHIP_MESSAGE_TYPE = {
  LETTER: 'relationship_letter_with_image',
  MONOLOGUE: 'relationship_monologue_slot',
  EVENT: 'relationship_event_slot',
  ROMANTIC_MOMENT: 'relationship_romantic_moment',
  MEMORY_ALBUM: 'relationship_memory_album',
  DREAM: 'relationship_dream_slot',
  GEM_REFUND: 'relationship_gem_refund',
} as const;

export const ROMANTIC_MOMENT_TITLE_MAP: Partial<Record<string, TextKey>> = {
  romantic_moment_1: i18nKey('The Hug We Shared'),
  romantic_moment_2: i18nKey('The Kiss We Shared'),
  romantic_moment_3: i18nKey('The Wedding We Shared'),
};

export const romanticMomentTitle = (code: string): TextKey =>
  ROMANTIC_MOMENT_TITLE_MAP[code] ?? i18nKey('Romantic Moment');

/** The `status` of content that could not be made: the user gets gems instead. */
export const CONTENT_FAILED = 3;

export const kindOfReward = (code: string): RewardKind | undefined =>
  (Object.keys(REWARD_CODE_PREFIX) as RewardKind[]).find((kind) => code.startsWith(REWARD_CODE_PREFIX[kind]));

/** What a card in the chat opens: its `type` names the kind as codes do. */
export const kindOfCard = (type: string) => kindOfReward(`${type.replace(/^relationship_/, '')}_`);

/** The code of a gift of gems ends in their number. */
export const gemsInCode = (code = ''): string => code.slice(code.lastIndexOf('_') + 1);
