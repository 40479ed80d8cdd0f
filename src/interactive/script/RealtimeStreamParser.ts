import { isColonChar } from '#/chat/text/cinemaScript';
import type { InteractiveSegment, ScriptChoice } from './types';

export const letterAt = (position: number): string => String.fromCharCode(65 + position);

export const lettered = (texts: string[]): ScriptChoice[] =>
  texts.map((content, position) => ({ key: letterAt(position), content }));

/** A tag, whose end may be yet to come. Any other "<" is a part of the text, as in "I <3 you". */
const TAG = /<(?:\/?[a-z_][^<>]*|\/?$)(>?)/iy;

/** Reads one round's script while it arrives, in chunks that may cut through words and tags. */
export class RealtimeStreamParser {
  private readonly segments: InteractiveSegment[] = [];
  private readonly options: string[] = [];
  /** A tag whose end has not come yet. */
  private buffer = '';
  private currentType: 'idle' | 'option' | InteractiveSegment['type'] = 'idle';
  private inImagePrompt = false;
  private openSegment?: InteractiveSegment;
  /** The name of a dialog, until its colon has been read. */
  private dialogSpeaker?: string;
  private currentOption = '';

  /** Gives the parser's own list, whose last segment grows in place. */
  append(chunk: string): readonly InteractiveSegment[] {
    const text = this.buffer + chunk;
    this.buffer = '';
    for (let at = 0; at < text.length; at += 1) {
      TAG.lastIndex = at;
      const [tag, end] = TAG.exec(text) ?? [];
      if (tag && !end && at + tag.length === text.length) {
        this.buffer = tag;
        break;
      }
      if (tag && end) {
        this.handleTag(tag.slice(1, -1).toLowerCase());
        at += tag.length - 1;
      } else {
        this.handleChar(text[at]!);
      }
    }
    return this.segments;
  }

  getOptions(): ScriptChoice[] {
    return lettered(this.options);
  }

  private handleTag(tag: string): void {
    switch (tag) {
      case 'voiceover':
      case 'dialog':
        this.currentType = tag;
        this.dialogSpeaker = tag === 'dialog' ? '' : undefined;
        this.openSegment = {
          type: tag,
          content: '',
          isComplete: false,
          ...(tag === 'dialog' && { speaker: '' }),
        };
        this.segments.push(this.openSegment);
        break;
      case '/voiceover':
      case '/dialog':
        this.completeSegment();
        this.currentType = 'idle';
        break;
      case 'option':
        this.currentType = 'option';
        this.currentOption = '';
        break;
      case '/option':
        if (this.currentOption.trim()) this.options.push(this.currentOption.trim());
        this.currentOption = '';
        this.currentType = 'idle';
        break;
      case 'image_prompt':
      case '/image_prompt':
        this.inImagePrompt = tag === 'image_prompt';
    }
  }

  private completeSegment(): void {
    const segment = this.openSegment;
    if (!segment) return;
    if (this.dialogSpeaker !== undefined) segment.speaker = this.dialogSpeaker.trim();
    segment.content = segment.content.trim();
    segment.isComplete = true;
    this.openSegment = undefined;
  }

  private handleChar(char: string): void {
    if (this.inImagePrompt || this.currentType === 'idle') return;
    if (this.currentType === 'option') {
      this.currentOption += char;
    } else if (this.dialogSpeaker === undefined) {
      this.openSegment!.content += char;
    } else if (isColonChar(char)) {
      this.openSegment!.speaker = this.dialogSpeaker.trim();
      this.dialogSpeaker = undefined;
    } else {
      this.dialogSpeaker += char;
    }
  }
}
