/** A bubble, a box of narration, and a document of its own that may run scripts. */
export const CONTAINERS = ['message', 'narration', 'html-box'];

const VOID_ELEMENTS = 'area base br col embed hr img input link meta param source track wbr'.split(' ');

export interface Tag {
  name: string;
  kind: 'opening' | 'closing' | 'void';
  start: number;
  end: number;
}

export function* tagsOf(text: string): Generator<Tag> {
  for (const match of text.matchAll(/<(\/?)([a-z][a-z0-9-]*)\b[^>]*>/gi)) {
    const name = match[2]!.toLowerCase();
    const isVoid = match[0].endsWith('/>') || VOID_ELEMENTS.includes(name);
    const kind = match[1] ? 'closing' : isVoid ? 'void' : 'opening';
    yield { name, kind, start: match.index, end: match.index + match[0].length };
  }
}

/** Finds each complete element of this name; the first group is its inside. */
export const wholeElements = (name: string): RegExp =>
  new RegExp(`<${name}\\b[^>]*>([\\s\\S]*?)</${name}>`, 'gi');
