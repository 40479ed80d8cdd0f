// A reply may come as a scene: a tagged text with narration, lines of dialogue, prompts for pictures and
// choices. These are its readings outside the interactive mode, which parses its live stream by itself.

export interface CinemaSegment {
  type: 'narration' | 'dialogue';
  content: string;
  /** Only of a line that names who says it. */
  speaker?: string;
}

export interface CinemaChoice {
  /** "A", "B", "C" and so on. */
  key: string;
  content: string;
}

export const CINEMA_ALLOWED_TAGS = [
  'initial_script',
  'voiceover',
  'dialog',
  'image_prompt',
  'options',
  'option',
] as const;

export const isCinemaMessage = (value: unknown): boolean =>
  typeof value === 'string' && value.trimStart().startsWith('<initial_script>');

/** Languages have different colons between a speaker and the line. */
const COLON = /[:\uFF1A\uA789\u2236]/;

export const isColonChar = (char: string): boolean => char.length === 1 && COLON.test(char);
export const findColonIndex = (text: string): number => text.search(COLON);

/** The scene itself; absent in any other text and in a script that was cut off. */
const bodyOf = (text: string): string | undefined =>
  isCinemaMessage(text) ? /<initial_script>([\s\S]*?)<\/initial_script>/.exec(text)?.[1] : undefined;

/** A line as its speaker, with the blanks around the name, and what is said. */
function splitDialog(content: string): { speaker?: string; line: string } {
  const text = content.trim();
  const colon = findColonIndex(text);
  if (colon < 0) return { line: text };
  return { speaker: text.slice(0, colon), line: text.slice(colon + 1).trim() };
}

/** As paragraphs, what is said between quotation marks. Any other text comes back unchanged. */
export function convertCinemaXmlToMarkdown(text: string): string {
  const body = bodyOf(text);
  if (body === undefined) return text;
  return body
    .replace(/<image_prompt>[\s\S]*?<\/image_prompt>/g, '')
    .replace(/<options>[\s\S]*?<\/options>/g, '')
    .replace(/<voiceover>([\s\S]*?)<\/voiceover>/g, (_, content: string) => content.trim())
    .replace(/<dialog>([\s\S]*?)<\/dialog>/g, (_, content: string) => {
      const { speaker, line } = splitDialog(content);
      return speaker === undefined ? line : `${speaker}: "${line}"`;
    })
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)
    .join('\n\n');
}

/** For playing a finished scene piece by piece. */
export function parseCinemaXmlToSegments(text: string): {
  segments: CinemaSegment[];
  choices: CinemaChoice[];
} {
  const segments: CinemaSegment[] = [];
  const choices: CinemaChoice[] = [];
  const blocks = (bodyOf(text) ?? '').matchAll(/<(voiceover|dialog|options)>([\s\S]*?)<\/\1>/g);
  for (const [, kind, block = ''] of blocks) {
    const content = block.trim();
    if (!content) continue;
    if (kind === 'voiceover') {
      segments.push({ type: 'narration', content });
    } else if (kind === 'dialog') {
      const { speaker, line } = splitDialog(content);
      segments.push({
        type: 'dialogue',
        content: line,
        ...(speaker !== undefined && { speaker: speaker.trim() }),
      });
    } else {
      const options = [...block.matchAll(/<option>([\s\S]*?)<\/option>/g)]
        .map(([, option = '']) => option.trim())
        .filter(Boolean);
      choices.push(
        ...options.map((option, index) => ({ key: String.fromCharCode(65 + index), content: option })),
      );
    }
  }
  return { segments, choices };
}

/** Only what the characters say. */
export function extractCinemaTtsText(text: string): string {
  return [...(bodyOf(text) ?? '').matchAll(/<dialog>([\s\S]*?)<\/dialog>/g)]
    .map(([, content = '']) => splitDialog(content))
    .filter(({ speaker, line }) => speaker !== undefined && line)
    .map(({ line }) => line)
    .join(' . ');
}
