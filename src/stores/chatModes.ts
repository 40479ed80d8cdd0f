/** Choices about chats that are kept for the user, and so are known below the chat itself. */

export const ChatModeType = { NORMAL: 'normal', INTERACTIVE: 'interactive' } as const;
export type ChatModeType = (typeof ChatModeType)[keyof typeof ChatModeType];

export const ChatPageType = { GRID: 'grid', MAP: 'map' } as const;
export type ChatPageType = (typeof ChatPageType)[keyof typeof ChatPageType];

/** How far a memory length reaches. */
export enum MemoryLengthMode {
  /** One length for all characters. */
  GLOBAL = 0,
  /** One for each character. */
  CHARACTER = 1,
}
