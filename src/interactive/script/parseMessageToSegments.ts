import { isCinemaMessage, parseCinemaXmlToSegments } from '#/chat/text/cinemaScript';
import { stripMarkdownImages, TAGS } from '#/chat/text/messageText';
import type { ParsedMessage, ScriptChoice } from './types';

/** In the order in which they are taken out. */
const marks: [RegExp, string][] = [
  [/\[([^\]]*)\]\((?:[^()]|\([^()]*\))*\)/g, '$1'],
  [/(\*\*|__)([\s\S]*?)\1/g, '$2'],
  [/(?<!\*)\*([^*\n]+)\*(?!\*)/g, '$1'],
  [/(?<!_)_([^_\n]+)_(?!_)/g, '$1'],
  [/~~(.*?)~~/g, '$1'],
  [/```[\s\S]*?```/g, ''],
  [/`([^`]*)`/g, '$1'],
  [/^#{1,6}[ \t]*/gm, ''],
  [/^>[ \t]*/gm, ''],
  [/^[ \t]*[-*][ \t]+/gm, ''],
  [/^[ \t]*\d+\.[ \t]+/gm, ''],
  [/^[-*_]{3,}$/gm, ''],
  [TAGS, ''],
];

const cleanMarkdown = (text: string): string =>
  marks.reduce((rest, [mark, kept]) => rest.replace(mark, kept), stripMarkdownImages(text));

const quotePairs = ['""', '“”', '「」', '『』', '«»', '„"', "''", '‘’'];

/** One quotation from its first character to its last. */
const isDialogue = (paragraph: string): boolean =>
  paragraph.length >= 2 &&
  quotePairs.some(
    (pair) =>
      paragraph[0] === pair[0] &&
      paragraph.at(-1) === pair[1] &&
      ![...paragraph.slice(1, -1)].some((char) => pair.includes(char)),
  );

/** A finished message, a stored script or plain chat text, as the pieces of a scene. */
export function parseMessageToSegments(text: string): ParsedMessage {
  if (isCinemaMessage(text)) return parseCinemaXmlToSegments(text);
  const paragraphs = cleanMarkdown(text)
    .split(/\n+/)
    .map((paragraph) => paragraph.trim())
    .filter(Boolean);

  const choices: ScriptChoice[] = [];
  for (;;) {
    const [, letter, content] = /^([a-z])[:.]\s*(.+)$/i.exec(paragraphs.at(-1) ?? '') ?? [];
    if (!letter || !content) break;
    choices.unshift({ key: letter.toUpperCase(), content });
    paragraphs.pop();
  }
  return {
    segments: paragraphs.map((content) => ({
      type: isDialogue(content) ? 'dialogue' : 'narration',
      content,
    })),
    choices,
  };
}
