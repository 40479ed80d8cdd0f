import type { Creator } from './types';

/** People who made the characters and stories. Their ids tell when they registered, as every user id does. */
export const creators: Creator[] = [
  {
    id: '1719830400000000001',
    nickname: 'mossandink',
    gender: 'female',
    bio: 'I write people who would let you in out of the rain. New character every other Sunday. Most of them began as notes in the margin of a gardening book, which is why so many own a watering can. If one of them has kept you company on a bad night, I would love to hear about it. Requests are slow, but I read them all.',
    background: '1101',
    links: {
      instagram: 'https://www.instagram.com/',
      wattpad: 'https://www.wattpad.com/',
      discord: 'https://discord.com/',
    },
  },
  {
    id: '1721126400000000002',
    nickname: 'orbital_oz',
    gender: 'male',
    bio: 'Spaceships, soft robots, bad puns. Requests are open, physics is optional.',
    background: '1204',
    links: { youtube: 'https://www.youtube.com/' },
  },
  {
    id: '1723804800000000003',
    nickname: 'teacup.tempest',
    gender: 'female',
    bio: 'Small dramas in small kitchens.',
  },
  {
    id: '1726483200000000004',
    nickname: 'Lanternjaw',
    gender: 'male',
    bio: 'Mysteries with fair clues. If you guess the culprit before the third cup of tea, tell me how.',
  },
  {
    id: '1729075200000000005',
    nickname: 'dustyvolumes',
    gender: 'other',
    bio: 'History teacher by day. By night, also a history teacher, but with dragons in the footnotes.',
  },
  {
    id: '1731753600000000006',
    nickname: 'PuddleOfPuns',
    gender: 'female',
    bio: '',
  },
  {
    id: '1734345600000000007',
    nickname: 'softlanding',
    gender: 'female',
    bio: 'Characters for the end of a long day. Everyone here is glad that you came.',
  },
  {
    id: '1737024000000000008',
    nickname: 'compassrose',
    gender: 'male',
    bio: 'Maps first, plot second. Usually lost.',
  },
  {
    id: '1739702400000000009',
    nickname: 'nineteenth_moon',
    gender: 'other',
    bio: 'Slow stories, long shadows, warm endings.',
  },
  {
    id: '1742121600000000010',
    nickname: 'Hazel & Hound',
    gender: 'female',
    bio: 'Two writers and one very opinionated dog.',
    background: '1104',
    links: { tiktok: 'https://www.tiktok.com/', twitter: 'https://x.com/' },
  },
];

/** Has left, and left one character behind. */
export const deletedCreator: Creator = {
  id: '1744800000000000011',
  nickname: 'Deleted Account',
  gender: 'other',
  bio: '',
  isDeleted: true,
};
