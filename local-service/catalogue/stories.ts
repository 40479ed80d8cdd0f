import type { Story } from './types';

export const stories: Story[] = [
  {
    id: '2001',
    title: 'The Inn at the Edge of the Map',
    creator: '1742121600000000010',
    tags: ['Fantasy', 'Ensemble', 'Comfort'],
    summary:
      'The map ends at the doorstep of The Last Candle. Tonight a retired dragon slayer, a dragon and a cartographer share one table, and the road outside has gone missing.',
    opening:
      '*The storm has shut the pass. Bram bolts the door, Cindra dries her book by breathing on it, and Thessaly spreads a map across three plates of stew.*\n\n"The road was here at noon," *says Thessaly, tapping the parchment.* "Somebody has taken it."\n\n*All three of them look at you.*',
    cast: ['1102', '1104', '1103'],
  },
];
