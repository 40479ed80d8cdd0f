import { FINISHED_ACCOUNT_ID } from '../accounts/users';
import type { Game } from './types';

export const games: Game[] = [
  {
    id: '3001',
    name: 'Potion Rush',
    creator: '1719830400000000001',
    introduction:
      'The queue reaches round the corner and the shop opens in one minute. Read the symptoms, pick the bottles, stir. Please don’t turn the mayor into a newt again.',
    cast: ['1101'],
  },
  {
    id: '3002',
    name: 'Neon Courier',
    creator: '1721126400000000002',
    introduction:
      'Forty floors, nine parcels, one battery. Choose your way over the roofs of a city that changes whenever you look at the map.',
    cast: ['1204'],
    announcement:
      'Version 2 is on the roofs! 🛵 The ninth parcel no longer just falls off the scooter: somebody takes it, and you have six questions to find out who. Five new regulars hang around the depot, each with an alibi and something in their pockets. The notebook now keeps all that they tell you, so you can stop writing on your sleeve. There are three slots for saved games, and the game saves by itself after every question. Thanks to everybody who reported that the noodle bar was open on the wrong floor. It has been spoken to.',
  },
  {
    id: '3003',
    name: 'Murder at the Flower Show',
    creator: '1726483200000000004',
    introduction:
      'Five guests, five alibis and one prize marrow with a hole in it. You have six questions. At tea time you must name somebody.',
    cast: ['1401', '1605'],
  },
  {
    id: '3004',
    name: 'The Floating Library',
    creator: '1742121600000000010',
    introduction:
      'Sail from port to port, trade books for stories and stories for wind. Overdue fines are paid in cannonballs.',
    cast: ['1801'],
  },
  {
    id: '3005',
    name: 'Keep the Dragon Reading',
    creator: '1742121600000000010',
    introduction:
      'She has not burnt anything down since she found the library. Find her the next book before she reaches the last page of this one.',
    cast: ['1104'],
  },
  {
    id: '3006',
    name: 'Eleven Minutes Past Four',
    creator: '1739702400000000009',
    introduction:
      'The same minute, over and over. Every round you may move one thing in the clockmaker’s shop. Which one lets the town go on?',
    cast: ['1404', '1106'],
    mature: true,
  },
  {
    id: '3007',
    name: 'Night Train Conductor',
    creator: FINISHED_ACCOUNT_ID,
    introduction:
      'Punch the tickets, calm the ghosts, and let nobody off at the station that is not on the map.',
    cast: ['1706'],
  },
];
