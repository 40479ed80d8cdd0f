import { splitIntoTokens } from '#/interactive/script/splitIntoTokens';
import type { InteractiveSegment, ParsedMessage, ScriptChoice } from '#/interactive/script/types';

export const INTERACTIVE_PLAYBACK_TOKEN_INTERVAL_MS = 30;
export const ENTER_FADE_MS = 250;
/** Each choice follows the one above it. */
export const CHOICE_STAGGER_MS = 150;
/** An overlay that is told to go stays so long, and then fades. */
export const EXIT_DELAY_MS = 1000;
export const EXIT_FADE_MS = 500;
export const PICKED_DELAY_MS = 1200;
export const UNPICKED_FADE_MS = 300;

export type OverlayPhase = 'hidden' | 'entering' | 'exiting';

/** A choice by its position, or the entry for a line of one's own. */
export type Selection = number | 'custom';

/** What a round puts on the stage. */
export interface Stage {
  choicesPhase: OverlayPhase;
  /** Until then, taps on the choices reach the scene behind them. */
  canPick: boolean;
  selection?: Selection;
  inputPhase: OverlayPhase;
  userLinePhase: OverlayPhase;
  /** The move is sent, and nothing of the answer has been shown. */
  isWaitingForApi: boolean;
  /** Empty while the player rests. */
  segments: InteractiveSegment[];
  segmentIndex: number;
  revealedTokenCount: number;
  segmentPhase: OverlayPhase;
  /** No segment will be added, and the choices that follow them are known. */
  hasPendingDecisionNode: boolean;
  /** A tap has asked for what comes next. */
  isAdvancing: boolean;
  isReviewMode: boolean;
}

export const emptyStage: Stage = {
  choicesPhase: 'hidden',
  canPick: false,
  selection: undefined,
  inputPhase: 'hidden',
  userLinePhase: 'hidden',
  isWaitingForApi: false,
  segments: [],
  segmentIndex: 0,
  revealedTokenCount: 0,
  segmentPhase: 'hidden',
  hasPendingDecisionNode: false,
  isAdvancing: false,
  isReviewMode: false,
};

export interface SceneState extends Stage {
  /** The message with which the visit began; absent until it is known. */
  recap?: ParsedMessage;
  isRecapOpen: boolean;
  /** The last whole round, for "Review dialogue". */
  roundSnapshot: InteractiveSegment[];
  /** Those in the list. A line of one's own is always offered besides. */
  choices: ScriptChoice[];
  userLineText: string;
  backgroundImageUrl?: string;
  isImageGenerating: boolean;
  isAutoplayEnabled: boolean;
  isAppActive: boolean;
}

export const currentSegment = (state: Stage): InteractiveSegment | undefined =>
  state.segments[state.segmentIndex];

export const currentTokens = (state: Stage): string[] =>
  splitIntoTokens(currentSegment(state)?.content ?? '');

export const hasNextSegment = (state: Stage): boolean => state.segmentIndex < state.segments.length - 1;

/**
 * The segment on screen is shown whole, and a segment or the choices can follow. Its closing tag is not asked
 * for: a script may lose one.
 */
export const canMoveOn = (state: Stage): boolean =>
  state.segmentPhase === 'entering' &&
  state.revealedTokenCount >= currentTokens(state).length &&
  (hasNextSegment(state) || state.hasPendingDecisionNode);

export function shouldShowReviewEntry(state: SceneState): boolean {
  const isAtRoundStart = state.isReviewMode && state.segmentIndex === 0;
  if (state.roundSnapshot.length === 0 || isAtRoundStart || state.isRecapOpen) return false;
  if (state.choicesPhase === 'entering') return true;
  // While a round still arrives, the snapshot is of the one before.
  const isWhole = state.hasPendingDecisionNode;
  return isWhole && !state.isAutoplayEnabled && !state.isAdvancing && canMoveOn(state);
}
