/** The ways of writing that a chat can be set to, each with what it does to the paragraphs of a reply. */
export const conversationStyles: {
  id: number;
  name: string;
  intro: string;
  write: (paragraphs: string[]) => string[];
}[] = [
  {
    id: 1,
    name: 'Roleplay',
    intro: '{{char}} speaks and acts, and leaves {{user}} room to answer.',
    write: (paragraphs) => paragraphs,
  },
  {
    id: 2,
    name: 'Texting',
    intro: '{{char}} writes to {{user}} as on the phone: only words, no narration.',
    write: (paragraphs) =>
      paragraphs.map((text) =>
        text
          .replace(/(?<!\*)\*[^*]+\*(?!\*)|"/g, '')
          .replace(/ +/g, ' ')
          .trim(),
      ),
  },
  {
    id: 3,
    name: 'Flirty',
    intro: '{{char}} teases, and never quite looks away from {{user}}.',
    write: (paragraphs) => [...paragraphs, '*A glance that lasts a moment longer than it has to.*'],
  },
  {
    id: 4,
    name: 'Dramatic',
    intro: 'Whatever {{user}} says, for {{char}} everything depends on it.',
    write: (paragraphs) => ['*Somewhere, thunder.*', ...paragraphs],
  },
  {
    id: 5,
    name: 'Novel',
    intro: '{{char}} and {{user}} are told like people in a book, with time for the scenery.',
    write: (paragraphs) => ['*The light shifts, and the room seems to lean in to listen.*', ...paragraphs],
  },
];

/** How somebody wants a character to write. */
export interface Manner {
  styleId: number;
  mostWords: number;
}

export function writeIn({ styleId, mostWords }: Manner, reply: string): string {
  const style = conversationStyles.find(({ id }) => id === styleId);
  const kept: string[] = [];
  let left = mostWords;
  for (const paragraph of style!.write(reply.split('\n\n')).filter(Boolean)) {
    const words = paragraph.split(' ');
    // A reply ends between two paragraphs, unless its first one is too long already.
    if (words.length > left && kept.length > 0) break;
    kept.push(words.slice(0, left).join(' '));
    left -= words.length;
  }
  return kept.join('\n\n') || '…';
}
