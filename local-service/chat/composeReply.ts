import { castOf } from '../catalogue/catalogue';
import type { Character, Story } from '../catalogue/types';
import { seededRandom } from '../seededRandom';

/** What anybody might do or say first, by what they were told. Nobody is named, so that it suits them all. */
const reactions: [told: RegExp, openers: string[]][] = [
  [
    /^\W*(hi|hey|hello|hiya|good (morning|evening|afternoon))\b/i,
    [
      '*A smile, slow and real.* "There you are."',
      '*Looks up at once.* "You’re here. Good."',
      '"Hello, you." *A place is cleared for you before you can ask.*',
    ],
  ],
  [
    /\b(good night|goodbye|bye|see you|got to go|gotta go)\b/i,
    [
      '"Already?" *A hand, half raised.* "Then take something for the road."',
      '"Go on, then. I’ll keep your place warm."',
    ],
  ],
  [
    /\b(thanks|thank you)\b/i,
    ['*A small wave of the hand.* "Don’t mention it. I’d only do it again."', '"You’re welcome. Truly."'],
  ],
  [
    /\b(haha\w*|lol|hehe\w*)\b|😂|🤣/i,
    ['*The laugh is catching.*', '"You laughed. I’m counting that as a win."'],
  ],
  [/\bsorry\b/i, ['"Nothing to be sorry for. Look at me. Nothing."', '*Already forgotten, with a shrug.*']],
  [
    /\b(love|miss(ed)?|adore) you\b/i,
    [
      '*Very still for a second.* "Say that again when I’m sitting down."',
      '*A look that stays a little too long.*',
    ],
  ],
  [
    /\b(sad|tired|lonely|afraid|scared|stressed|anxious|cry(ing)?|bad day|exhausted)\b/i,
    [
      '*Everything else can wait.* "Start wherever it hurts."',
      '"That sounds heavy. You don’t have to carry it alone tonight."',
    ],
  ],
  [
    /\b(tell me|story|what happened|go on|more)\b/i,
    ['*Settles in, as one does for a long one.* "All right. Listen."', '"From the beginning, then."'],
  ],
  [
    /\?\s*$/,
    [
      '*A pause to think it over.* "You do ask the good ones."',
      '"Honestly? Yes and no."',
      '"Ask me that again tomorrow, and I’ll have a better answer. For now:"',
    ],
  ],
];

const echoes = [
  '"Hm. {Word}." *The word is turned over like a coin.*',
  '*A raised eyebrow.* "{Word}?"',
  '"{Word}, you say." *Leans in a little.*',
];

/** To somebody whose name was just learnt. */
const welcomes = [
  '"{name}." *The name is said slowly, like a first sip.* "Yes. That suits you."',
  '*A smile.* "So you’re {name}. I had hoped you would be."',
  '"{name}, then." *As if it had been written down somewhere long ago.*',
];

const nods = ['*A nod.*', '*Listens to the end, and a little longer.*', '"Is that so."'];

const dullWords = new Set(
  'about after again always because before being could doing every first going might never other really should since still thing things think those though today under until wants where which while would yourself'.split(
    ' ',
  ),
);

/** The word of a message that is worth repeating. */
function strikingWord(text: string): string | undefined {
  const words = text.match(/\p{L}{5,14}/gu)?.filter((word) => !dullWords.has(word.toLowerCase())) ?? [];
  return words.sort((one, other) => other.length - one.length)[0]?.toLowerCase();
}

type Choose = (from: string[]) => string;

function react(told: string, choose: Choose): string {
  const openers = reactions.find(([pattern]) => pattern.test(told))?.[1];
  if (openers) return choose(openers);
  const word = strikingWord(told);
  if (!word) return choose(nods);
  return choose(echoes).replace('{Word}', word[0]!.toUpperCase() + word.slice(1));
}

/** Everything that the partner of a chat would say. In a story the cast speaks, each under their own name. */
const linesOf = (partner: Character | Story): string[] =>
  'lines' in partner
    ? partner.lines
    : [
        ...(partner.narration ?? []),
        ...castOf(partner).flatMap((member) => member.lines.map((line) => `**${member.name}:** ${line}`)),
      ];

interface Occasion {
  /** The user's message; absent when the partner just goes on. */
  told?: string;
  /** What the partner said before, so that nothing is said again too soon. */
  said: string[];
  /** The user's name, where it is worth saying. */
  name?: string;
  /** The same occasion always gives the same reply. */
  seed: string;
}

/** A reply out of the partner's own lines. Who asks for a story gets a long one. */
export function composeReply(partner: Character | Story, { told, said, name, seed }: Occasion): string {
  const random = seededRandom(seed);
  const recent = said.slice(-6).join('\n');
  const choose: Choose = (from) => {
    const fresh = from.filter((text) => !recent.includes(text));
    const choice = fresh.length > 0 ? fresh : from;
    return choice[Math.floor(random() * choice.length)]!;
  };
  const lines = linesOf(partner);
  const wantsMore = told !== undefined && (/\b(story|tell me|more)\b/i.test(told) || told.length > 160);
  const count = wantsMore ? 5 : 1 + Math.floor(random() * 2);

  const parts = told === undefined ? [] : [react(told, choose)];
  if (name) parts[0] = choose(welcomes).replace('{name}', () => name);
  for (let left = lines; parts.length < count + (told ? 1 : 0); ) {
    const line = choose(left);
    parts.push(line);
    left = left.filter((other) => other !== line);
  }
  return parts.join('\n\n');
}

const suggestions = [
  'Tell me more about that.',
  '*I take a step closer.* What happens next?',
  'I didn’t expect that. Why me?',
  'You’re avoiding the question, and you’re doing it beautifully.',
  '*I laugh before I can stop myself.* All right. I’m in.',
  'What would you do if you were me?',
  'Slow down. Start with the part that you left out.',
  'Then let’s go. Now, before I think better of it.',
  '*I hold your gaze.* Say it again, and mean it.',
  'That’s the nicest thing anyone has said to me all week.',
  'I brought something for you. Close your eyes.',
  'And if I said no?',
];

/** Things that the user could say next. */
export function suggestReplies(count: number, seed: string): string[] {
  const random = seededRandom(seed);
  return suggestions
    .map((text) => ({ text, order: random() }))
    .sort((one, other) => one.order - other.order)
    .slice(0, count)
    .map(({ text }) => text);
}
