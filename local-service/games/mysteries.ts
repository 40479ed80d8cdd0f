import { seededRandom } from '../seededRandom';

/** The cast and the texts with which the one page plays a game. */
export interface Mystery {
  opening: string;
  /** Completes "Who …?" */
  deed: string;
  places: [string, string];
  /** Five characters by their ids, each with what they carry. */
  suspects: Record<string, string>;
  color: string;
}

export const mysteries = new Map(
  Object.entries<Mystery>({
    3001: {
      opening:
        'The shop has been open for a minute, and the mayor is a newt again. Somebody swapped the labels on the top shelf while you were looking for the ladle. Five customers are studying the ceiling.',
      deed: 'swapped the labels',
      places: ['the herb cellar', 'the queue'],
      suspects: {
        1101: 'a ladle',
        1102: 'a hammer',
        1103: 'a lantern',
        1105: 'a velvet cape',
        1106: 'a quill',
      },
      color: '#c9a2ff',
    },
    3002: {
      opening:
        'Nine parcels went up forty floors, and eight came down. The rain has washed the roof clean, the battery is at six per cent, and five regulars of the depot have all just remembered an appointment.',
      deed: 'took the ninth parcel',
      places: ['the noodle bar', 'the freight lift'],
      suspects: {
        1201: 'a flight jacket',
        1202: 'a spare arm',
        1203: 'a clipboard',
        1204: 'a helmet',
        1206: 'a neon umbrella',
      },
      color: '#5fe3d4',
    },
    3003: {
      opening:
        'At three o’clock the band stopped for lemonade, and somebody screamed. Goliath, the prize marrow, lay on his velvet cushion with a hole clean through him. The gates are locked. Five guests were near enough, and tea is at four.',
      deed: 'murdered the marrow',
      places: ['the tea tent', 'the rose garden'],
      suspects: {
        1402: 'a silver cane',
        1403: 'a parasol',
        1405: 'a magnifying glass',
        1601: 'a top hat',
        1605: 'a chain of office',
      },
      color: '#f2c96b',
    },
    3004: {
      opening:
        'Three days out of port, the only atlas that shows the way home is gone from its chain. The sea is flat, the parrot says nothing, and five readers have ink on their fingers.',
      deed: 'stole the atlas',
      places: ['the crow’s nest', 'the poetry hold'],
      suspects: {
        1801: 'a spyglass',
        1802: 'a coil of rope',
        1803: 'a fur hood',
        1804: 'a compass',
        1805: 'a canteen',
      },
      color: '#9fd4ff',
    },
    3006: {
      opening:
        'It is eleven minutes past four, as it has been all week. Somebody has taken the pendulum out of the town clock. Five people were in the shop, and none of them seems to be in a hurry.',
      deed: 'stopped the clock',
      places: ['the workshop', 'the bell loft'],
      suspects: {
        1404: 'a pocket watch',
        1106: 'a quill',
        1406: 'a black feather',
        1403: 'a parasol',
        1502: 'a paintbrush',
      },
      color: '#f0a58a',
    },
    3007: {
      opening:
        'The night train has stopped at the station that is not on the map. Somebody pulled the emergency brake. The ghosts swear that it was one of the living, and there are only five of those on board.',
      deed: 'pulled the brake',
      places: ['the dining car', 'the luggage van'],
      suspects: {
        1701: 'a teapot',
        1702: 'a woollen scarf',
        1703: 'a sketchbook',
        1705: 'a doctor’s bag',
        1706: 'a bread basket',
      },
      color: '#a9b8ff',
    },
  }),
);

/**
 * The truth of a case follows from its number. The innocent were in pairs and tell the truth. The culprit claims
 * to have been with one of them.
 */
export function solve({ places, suspects }: Mystery, caseNumber: string) {
  const random = seededRandom(`case ${caseNumber}`);
  const shuffled = Object.keys(suspects)
    .map((id) => ({ id, rank: random() }))
    .sort((a, b) => a.rank - b.rank);
  const [culprit, ...innocent] = shuffled.map(({ id }) => id) as [string, ...string[]];
  const statementOf = (id: string) => {
    const seat = innocent.indexOf(id);
    if (id === culprit) return { place: places[0], company: innocent[0]!, cleared: innocent[2]! };
    return { place: places[seat >> 1]!, company: innocent[seat ^ 1]!, cleared: innocent[(seat + 2) % 4]! };
  };
  return { culprit, statementOf };
}
