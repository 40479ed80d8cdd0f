/** What a character that is written in HTML shows besides its words. */
export interface Showpieces {
  /** Ground and ink of its box and its note. */
  colors: [string, string];
  /** One of nine is to be found. */
  game: { question: string; sign: string; lower: string; higher: string; found: string };
  /** Markdown. */
  table: string;
  note: string;
}

const byCharacter: Record<string, Showpieces> = {
  1205: {
    colors: ['#0b1d3a', '#ffd98a'],
    game: {
      question: 'A ship is calling. On which band?',
      sign: '◉',
      lower: 'Static. Try lower.',
      higher: 'Static. Try higher.',
      found: 'Signal locked. They see the lamp.',
    },
    table:
      '**Station report**\n\n| System | State |\n|---|---|\n| Lamp | lit |\n| Kettle | *theoretical* |\n| Visitors | 1 (a record) |',
    note: 'Beacon 9 to all ships: we have company.',
  },
  1404: {
    colors: ['#2b1d12', '#e6b566'],
    game: {
      question: 'One of these clocks has ticked. Which?',
      sign: '◷',
      lower: 'Silent. Further left.',
      higher: 'Silent. Further right.',
      found: 'Tick. Eleven past four!',
    },
    table:
      '**From the repair book**\n\n| Clock | Stopped at | Suspicious |\n|---|---|---|\n| Church | 4.10 | no |\n| Station | 4.10 | no |\n| The mayor’s | *4.09* | **very** |',
    note: 'Back in five minutes. (Sign hung up in 1987.)',
  },
  1503: {
    colors: ['#161044', '#f0c05a'],
    game: {
      question: 'One of these stars is on no chart. Find it.',
      sign: '✦',
      lower: 'An old friend. Look west.',
      higher: 'An old friend. Look east.',
      found: 'That one. You may name it.',
    },
    table:
      '**Tonight’s sky**\n\n| Star | Rises | Temper |\n|---|---|---|\n| The Eagle | at dusk | proud |\n| The Follower | at midnight | patient |\n| *Ours* | when it likes | shy |',
    note: 'Seen again, a finger’s breadth from where it should not be.',
  },
  1704: {
    colors: ['#1f3326', '#c9dc8c'],
    game: {
      question: 'A snail sleeps under one of these. Gently, now.',
      sign: '❦',
      lower: 'Only dew. Nearer the brook.',
      higher: 'Only dew. Nearer the oak.',
      found: 'There she is. Let her sleep.',
    },
    table:
      '**Things to do**\n\n| Task | Begun | Hurry |\n|---|---|---|\n| Grow moss | 1340 | none |\n| Finish a thought | spring | none |\n| Sit with you | just now | *none at all* |',
    note: 'Nothing in the forest is late.',
  },
};

/** Characters that users have written borrow the astronomer's. */
export const showpiecesOf = (characterId: string): Showpieces =>
  byCharacter[characterId] ?? byCharacter[1503]!;
