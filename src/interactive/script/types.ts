import type { CinemaChoice, CinemaSegment } from '#/chat/text/cinemaScript';

export interface InteractiveSegment {
  type: 'voiceover' | 'dialog';
  /** Trimmed only once the segment is complete. */
  content: string;
  speaker?: string;
  /** Its closing tag has been read. */
  isComplete: boolean;
}

export type ScriptChoice = CinemaChoice;

export interface ParsedMessage {
  segments: CinemaSegment[];
  choices: ScriptChoice[];
}
