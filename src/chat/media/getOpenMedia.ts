import { createStore } from 'zustand/vanilla';
import { createChatCache } from '#/chatdata/state/createChatCache';
import type { WindowRect } from '#/platform/drawing/appWindow';
import type { ChatShareMedia } from './mediaItems';

export interface PreviewedRow {
  id: string;
  /** Where its picture stood when it was tapped. */
  frame: WindowRect;
}

interface OpenMedia {
  previewed?: PreviewedRow;
  shared?: ChatShareMedia;
  downloaded?: ChatShareMedia;
}

/** What lies open over a chat. Not its rows keep that: they come and go as the list moves. */
export const getOpenMedia = createChatCache(() => createStore<OpenMedia>()(() => ({})));
