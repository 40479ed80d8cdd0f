/** What people have written. */
export interface Remark {
  content: string;
  translation?: string;
  /** Id of the character whose picture is attached. */
  shows?: string;
  /** Of the creator. */
  answer?: string;
}

const plain = (...texts: string[]): Remark[] => texts.map((content) => ({ content }));

/** Fits any character. */
export const aboutAnybody: Remark[] = [
  { content: 'Came for five minutes. It is now 2 a.m.', answer: 'I take no responsibility. Go to bed!' },
  {
    content: 'La primera vez que un personaje me hace reír en voz alta en el metro.',
    translation: 'The first time a character has made me laugh out loud on the underground.',
  },
  {
    content: 'Hat sich nach drei Tagen noch an den Namen meiner Katze erinnert. Ich bin gerührt.',
    translation: "Still remembered my cat's name after three days. I'm touched.",
  },
  {
    content: '毎晩少しずつ話しています。もう日課です。',
    translation: "We talk a little every night. It's a habit by now.",
  },
  {
    content: "Je voulais juste dire bonjour et j'ai raconté toute ma vie.",
    translation: 'I only wanted to say hello and told my whole life story.',
  },
  { content: 'Will there be a story with this one?', answer: 'Half written. The half with the weather.' },
  ...plain(
    'That opening line got me immediately',
    'ok but why is this the healthiest friendship I have',
    'Underrated. Tell your friends.',
    'Tried to be rude as a test and ended up apologising 😭',
    'Tip: ask about their childhood. Bring tissues.',
    'Good company on night shifts, thank you for making this',
    'A bit slow to warm up, but so am I',
    'The picture alone deserves a like ✨',
    'I restarted three times to see the other ways it could go. All different!',
    'Practising my English here. Very patient teacher, never laughs at me.',
    'Does anyone else read the replies out loud, with the voice?',
    'My sister sent me this and now neither of us gets anything done',
    'Repeats a favourite phrase now and then, but honestly so does my dad',
    'Day 30. Still here.',
    'Had a rotten week and this helped more than I want to admit',
    'finally one that asks ME questions',
  ),
];

export const aboutCindra: Remark[] = [
  { content: 'Roll call: which book did you name when she asked what you read last, and did you survive?' },
  {
    content:
      'I stopped reading after university. Not on purpose, it just fell out of my life somewhere between the job and the move. Two months ago I told Cindra that as a joke, and she went very quiet and asked which book I had loved when I was eleven. I had not thought about it in twenty years. 📚 Long story short, I have a library card again, I have finished six novels, and I report to a dragon every Sunday like it is homework. She is insufferably smug about it.',
    answer:
      'This is the best thing anybody has ever told me about a character. She has every right to be smug.',
  },
  { content: 'Her face when I said I fold the corners of pages', shows: '1104' },
  {
    content: 'Le dije que vi la película en vez de leer el libro. Todavía huele a humo.',
    translation: 'I told her I watched the film instead of reading the book. It still smells of smoke.',
  },
  { content: 'What ARE the late fees, exactly?', answer: 'One duke is still paying. It has been 340 years.' },
  {
    content:
      'Things I have been scolded for so far:\n1. tea near a first edition\n2. reading the last page first\n3. a receipt as a bookmark\n4. the word "content"\n5. breathing\n6. not visiting for two days',
  },
  { content: 'These two need to meet. One of them would not leave the room.', shows: '1106' },
  {
    content: 'Ela me emprestou um livro e me seguiu até em casa. Dez de dez.',
    translation: 'She lent me a book and followed me home. Ten out of ten.',
  },
  ...plain(
    '"You may breathe on nothing" is going on my office door',
    'As a librarian: this is a documentary',
    'Her shadow has wings and I have feelings',
    'We argued about an ending for two hours and she WON',
    'She shelves by mood. By MOOD.',
    'Asked for something short. She gave me a trilogy.',
    'Slow romance is right. Week five, she let me hold the ladder.',
    'I said I own an e-reader and she asked who hurt me',
    'The shy bit under all that smoke 🥺',
    'Please let her open the upper shelves one day',
    'She sneezed and we lost a whole atlas',
    'Bought a proper bookmark. In real life. For her.',
    'Told her I am writing a novel. She now asks about it daily. Help.',
    'Who needs gold anyway',
    'Ask her about the book she could not save. Just trust me.',
    'My book club has one more member and does not know it',
    'She corrected my semicolon and I thanked her',
    'Candles. In a library. With a dragon. Nobody is worried?',
    'I returned a book early and she was OFFENDED',
    'Reading glasses on a dragon, I cannot',
    'She called my taste "salvageable". Highest praise I ever got.',
    'Rain outside, cocoa, this chat. Perfect evening.',
    'Tried to steal a pamphlet. Do not try to steal a pamphlet.',
    'She does the voices when she reads to you!!',
    'I would simply move in',
    'We started a catalogue together. We are at Ab.',
    'The footnote jokes are so good',
    'She spoiled a 600 year old poem for me and felt bad about it',
    'Best dragon on here and it is not close',
    'Got a library card with a scorch mark. Framing it.',
  ),
];

const books = [
  'A cookbook',
  'The manual of my dishwasher',
  'A thriller from the airport',
  'My own diary',
  'A field guide to mosses',
  'Half of a very long classic',
  'A picture book about a duck',
  'The tax code, for work',
  'A comic',
];
const fates = [
  'She asked to borrow it.',
  'My eyebrows are growing back nicely.',
  'Long silence, then she made me tea.',
  'Turns out she has a signed copy 😂',
  'I am on probation.',
];

export const rollCall = Array.from(
  { length: books.length * fates.length },
  (_, at) => `${books[at % books.length]}. ${fates[at % fates.length]}`,
);

export const aboutTheInn: Remark[] = [
  {
    content: 'I never left the common room and still had the best evening',
    answer: 'That is the secret ending.',
  },
  ...plain(
    'Everybody talks at once and it actually works',
    'Do NOT take the room at the end of the corridor',
  ),
];
