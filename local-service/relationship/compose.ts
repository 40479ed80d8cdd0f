/** What rewards and diaries say: a few sentences that suit anybody, around the character's own lines. */
import type { Character } from '../catalogue/types';
import { seededRandom } from '../seededRandom';
import type { Kind } from './levels';

/** Each "…" is one of the character's lines. */
const patterns = {
  letter_with_image: [
    'Dear {{user}},\n\nI have begun this letter three times. It is easier when you are in the room.\n\nDo you remember what I told you? … I meant it. And there is something that I have told nobody else: …\n\nCome back soon. I have kept your place.\n\nYours,\n{{char}}',
    '{{user}},\n\nIt is late, and everything is quiet, and I caught myself saving up things to tell you. Here is the first: …\n\nAnd here is the one that matters: …\n\nWrite back, or better, come by.\n\n{{char}}',
    'My dear {{user}},\n\nSomebody asked me today why I was smiling. I said the first thing that came to mind: … They did not understand. You would have.\n\nSo I am sending this picture, and a piece of advice that I never follow myself: …\n\nAlways,\n{{char}}',
  ],
  monologue_slot: [
    'There goes {{user}} again, and I have said everything but the thing I wanted to.\n\nI said: …\n\nIt sounded so sure. It always does. But I listen for those steps now, and I have started to count the days by them.\n\nPull yourself together, {{char}}.',
    'I am not waiting for {{user}}. I just happen to be facing the door.\n\nNext time I shall say it plainly. I have rehearsed it, and it comes out like this: …\n\nNo. That is not it either. What I mean is: stay a little longer.',
    'Strange, how little it takes. {{user}} laughs, and the whole day has been worth it.\n\nI used to tell people: … I believed it, too. I am no longer sure that it is the whole truth, and I find that I don’t mind.',
  ],
  event_slot: [
    'Long before {{user}} came along, there was a winter that {{char}} does not talk about.\n\nEverything had gone wrong at once, and the only sensible thing was to leave. The bag was packed. Then a stranger at the door said: …\n\n{{char}} unpacked the bag that night, and has been passing the words on ever since, along with some that came later: …',
  ],
  dream_slot: [
    'The stairs went down into the sky. {{user}} was there already, carrying the moon in a shopping bag.\n\nI wanted to say something wise, and heard myself say: …\n\nAll the clocks applauded. Then it began to rain upwards, and we let it take us along.\n\nI woke with my hand held out.',
    'We were in a house with one room more each time I counted. In the last one sat {{user}}, who said, in my own voice: …\n\nI answered in birdsong. It seemed to be the right thing.',
  ],
  memory_album: [
    'The day we met. {{char}} looked up and said: …',
    'The evening that went on too long, and neither of you minded. …',
    'The first time {{user}} made {{char}} laugh out loud. …',
    'Today. Nothing happened, and it was perfect. …',
  ],
  diary: [
    'We talked again today. I heard myself say: … I wonder whether it was the right thing. It got a smile, so I think it was.',
    'A long day, and one good part of it. I must remember this for tomorrow: … And I must remember to ask more and tell less.',
    'Nothing to report, except that you came by, which is to say: everything. My best line was this one: …',
  ],
} satisfies Partial<Record<Kind | 'diary', string[]>>;

export type Written = keyof typeof patterns;

/** What is said aloud in a line. */
const spoken = (line: string): string =>
  line
    .replace(/\*[^*]*\*|["“”]/g, '')
    .replace(/\s+/g, ' ')
    .trim();

/** One text of the kind; for an album, one for each of its pictures. The same seed gives the same. */
export function compose(character: Character, kind: Written, seed: string): string[] {
  const random = seededRandom(`${character.id} ${seed}`);
  const lines = character.lines.map(spoken).filter(Boolean);
  let next = Math.floor(random() * lines.length);
  const all = patterns[kind];
  const number = Number(/\d+$/.exec(seed)?.[0] ?? 1);
  const chosen = kind === 'memory_album' ? all : [all[(number - 1) % all.length]!];
  return chosen.map((text) => text.replaceAll('…', () => `“${lines[next++ % lines.length] ?? 'Hello.'}”`));
}
