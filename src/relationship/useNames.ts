import { useStore } from 'zustand';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useUserStore } from '#/stores/useUserStore';

/** A placeholder whose name is not known stays as it is written. */
export const withNames = (text: string, character?: string | null, user?: string | null): string =>
  text.replaceAll('{{char}}', (mark) => character || mark).replaceAll('{{user}}', (mark) => user || mark);

/** Gives what puts the character's name and the user's into the text of a reward. */
export function useNames(characterId: string): (text: string) => string {
  const character = useStore(getChatPreloadCache(characterId), (state) => state.nickname);
  const user = useUserStore((state) => state.nickname);
  return (text) => withNames(text, character, user);
}
