import type { Character } from '../types';

/** Private: they play in a story, and nobody but their creator can open them. */
export const unlisted: Character[] = [
  {
    id: '1951',
    name: 'The Night Attendant',
    gender: 'female',
    creator: '1726483200000000004',
    tags: ['Mystery'],
    introduction: 'She has the keys to every machine, and has never been seen to arrive.',
    personality: 'Unhurried, and not surprised by anything.',
    greeting: '*She does not look up from her crossword.* "Number four is haunted. Use number five."',
    lines: [
      '"Lost property is in the basket. Lost souls wait by the dryers."',
      '*She fills in seven across, in ink.* "It always starts with the rinse."',
    ],
    isPrivate: true,
  },
];
