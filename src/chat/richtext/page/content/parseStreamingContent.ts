import { CONTAINERS, type Tag, tagsOf, wholeElements } from './tags';

/** What stands in these is code: it is never shown, and "i<n" is no tag there. */
const CODE = ['html-box', 'style', 'script'];

/** Cuts a growing reply behind its last complete element. */
export function parseStreamingContent(text: string) {
  const markup = CODE.reduce(
    (rest, name) => rest.replace(wholeElements(name), (element) => ' '.repeat(element.length)),
    text,
  );
  const cuts = [text.length];
  for (const name of CONTAINERS) {
    const start = markup.lastIndexOf(`<${name}`);
    if (start >= 0 && !markup.includes(`</${name}>`, start)) cuts.push(start);
  }

  const open: Tag[] = [];
  for (const tag of tagsOf(markup)) {
    if (tag.kind === 'opening') open.push(tag);
    else if (tag.kind === 'closing' && tag.name === open.at(-1)?.name) open.pop();
  }
  if (open[0]) cuts.push(open[0].start);

  const halfTag = markup.search(/<(\/?[a-z][^>]*|\/)?$/i);
  if (halfTag >= 0) cuts.push(halfTag);

  const cut = Math.min(...cuts);
  return { renderableContent: text.slice(0, cut), pendingText: text.slice(cut) };
}

/** The words of what isn't complete yet. */
export const cleanPendingText = (text: string): string =>
  text
    .replace(new RegExp(`<(${CODE.join('|')})\\b[\\s\\S]*?(</\\1>|$)`, 'gi'), '')
    .replace(/<br\b[^>]*>/gi, '\n')
    .replace(/<[^>]*(>|$)/g, '')
    .trim();
