import { createStore } from 'zustand/vanilla';
import { createChatCache } from './createChatCache';

/** A reply while it is being revealed. Lengths count UTF-16 units. */
interface StreamingState {
  /** A streamed reply is on its way: its bubble is shown. */
  isGenerating: boolean;
  /** Nothing of it has been shown yet. */
  isWaitingForFirstChunk: boolean;
  /** The bubble is as tall as it may get, and the list holds it there. */
  isHeightLocked: boolean;
  /** The reader follows the newest end of the list. */
  isUserAtBottom: boolean;
  /** The part that is shown. */
  text: string;
  /** Everything received so far. */
  latestText: string;
  /** The shown part and a little more: the bubble takes its size from it, so that it grows before the text. */
  layoutText: string;
  /** What would be shown if the text were not held. */
  bufferedText: string;
  /** Holds the shown text. */
  paused: boolean;
}

interface StreamingActions {
  start: () => void;
  setLatestText: (received: string) => void;
  pushText: (shown: string) => void;
  setPaused: (paused: boolean) => void;
  setHeightLocked: (locked: boolean) => void;
  setUserAtBottom: (atBottom: boolean) => void;
  reset: () => void;
}

const idle: StreamingState = {
  isGenerating: false,
  isWaitingForFirstChunk: false,
  isHeightLocked: false,
  isUserAtBottom: true,
  text: '',
  latestText: '',
  layoutText: '',
  bufferedText: '',
  paused: false,
};

const LOOK_AHEAD = 32;
/** A line break may lie this much further ahead, so that the bubble grows by whole lines. */
const LINE_BREAK_WITHIN = 48;

export function lookAhead(shown: string, received: string): string {
  if (received.length <= shown.length) return received;
  const next = shown ? received.indexOf('\n', shown.length) + 1 : 0;
  const end = next > 0 && next <= shown.length + LINE_BREAK_WITHIN ? next : shown.length + LOOK_AHEAD;
  return received.slice(0, end);
}

/** The reply that is streaming into a chat. The conversation writes it; the list sets the two scroll flags. */
export const getChatStreamingCache = createChatCache(() =>
  createStore<StreamingState & StreamingActions>()((set) => ({
    ...idle,

    start: () => set(({ paused }) => ({ ...idle, isGenerating: true, isWaitingForFirstChunk: true, paused })),

    setLatestText: (latestText) =>
      set((state) => {
        if (!state.isGenerating) return state;
        const shown = state.paused ? state.text : state.bufferedText || state.text;
        return { latestText, layoutText: lookAhead(shown, latestText) };
      }),

    pushText: (bufferedText) =>
      set((state) => {
        if (!state.isGenerating) return state;
        const text = state.paused ? state.text : bufferedText;
        const layoutText = lookAhead(text, state.latestText);
        return { text, bufferedText, layoutText, isWaitingForFirstChunk: false };
      }),

    setPaused: (paused) =>
      set((state) => {
        if (state.paused === paused) return state;
        const text = paused ? state.text : state.bufferedText || state.text;
        return { paused, text, layoutText: lookAhead(text, state.latestText) };
      }),

    setHeightLocked: (isHeightLocked) =>
      set((state) => (state.isHeightLocked === isHeightLocked ? state : { isHeightLocked })),
    setUserAtBottom: (isUserAtBottom) =>
      set((state) => (state.isUserAtBottom === isUserAtBottom ? state : { isUserAtBottom })),

    reset: () => set(idle),
  })),
);
