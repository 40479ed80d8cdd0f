import type { ReviewStage } from '#/create/ReviewStage';
import { type SimulatorGame, simulatorGame } from '#/games/simulatorGameApi';
import { fitting, listOf, recordsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { type Paged, pageKeys } from '#/net/pageKeys';
import { authRead, publicRead } from '#/net/reads';
import { character, characterEntry, story } from '#/net/records';
import { requireData } from '#/net/requireData';
import { sendOnce, turnOnce } from '#/net/sendOnce';
import { getPublicUserInfo } from '#/net/userApi';
import { FAVORITE_EVENTS, favoriteEvents } from './favoriteEvents';
import type {
  CharacterMarks,
  CharacterPage,
  CreatedItem,
  CreatedPage,
  CreatedType,
  FollowedType,
  FollowerPage,
  ProfileCharacter,
  UserStats,
} from './types';

type OfCharacter = { character_id: string };
type OfUser = { user_id: string };

const NO_DATA = 'No data';

const { character: _, ...around } = characterEntry;
const profileCharacter: ProfileCharacter = { ...character, ...around, total_messages: 0, background: '' };
const createdItem: CreatedItem = {
  ...profileCharacter,
  item_type: 'character',
  item_id: '',
  character: profileCharacter,
  story,
  game: simulatorGame as SimulatorGame,
};

const characterPage = (page: CharacterPage) => ({
  ...page,
  characters: listOf(profileCharacter, page.characters),
});
const createdPage = (page: CreatedPage) => ({ ...page, list: listOf(createdItem, page.list) });

// Likes, favourites, follows and shares.

export const likeEchoApi = async (request: OfCharacter) =>
  requireData(await authRead<CharacterMarks>('/user/character_stats', request), NO_DATA);

const hasMark = async (mark: keyof CharacterMarks, character_id: string) =>
  !!(await likeEchoApi({ character_id }))[mark];

/**
 * What sets one of the user's marks on a character, or takes it back. They take turns: one answer tells them all, and
 * the request cache drops a change that another one overtakes.
 */
const markSetter =
  (mark: keyof CharacterMarks, path: string, event: keyof typeof FAVORITE_EVENTS) =>
  async (character_id: string, isOn: boolean): Promise<void> => {
    await turnOnce(
      `marks of ${character_id}`,
      async () => requireData(await authPost(path, { character_id }), NO_DATA),
      async () => (await hasMark(mark, character_id)) === isOn,
    );
    favoriteEvents.emit(event);
  };

export const setCharacterLike = markSetter('is_liked', '/user/like/character', 'LIKE_UPDATED');
/** For the favourites. */
export const setFollowRole = markSetter('is_followed', '/user/follow/character', 'FAVORITE_UPDATED');

/** Takes characters out of the favourites. */
export const batchUnfollowCharacters = (character_ids: string[]): Promise<unknown> =>
  sendOnce(`remove favorites ${character_ids}`, () =>
    authPost('/user/follow/character-remove', { character_ids }),
  ).finally(() => favoriteEvents.emit(FAVORITE_EVENTS.FAVORITE_UPDATED));

/** Follows the user, or stops following. */
export const handleFollowUserApi = (user_id: string, isFollowed: boolean) =>
  turnOnce(
    `follow ${user_id}`,
    async () => requireData(await authPost('/user/follow/user', { user_id }), NO_DATA),
    async () => !!(await getPublicUserInfo(user_id))?.is_followed === isFollowed,
  );

/** Counts a share. */
export const shareCharacter = async (request: OfCharacter) =>
  requireData(await authPost('/user/share/character', request), NO_DATA);

export const getFollowerInfoKey = (userId: string) => `/user/stats_info?id=${userId}`;

const stats: Required<UserStats> = {
  followees_count: 0,
  followers_count: 0,
  characters_received_likes: 0,
  total_interactions: 0,
};

const followerInfo = (post: typeof authPost) => async (request: OfUser) =>
  fitting<UserStats>(await post('/user/stats_info', request), stats) ?? null;

export const getFollowerInfo = followerInfo(authRead);

export const getPublicFollowerInfo = followerInfo(publicRead);

// What a user made. Pages are counted from 0.

interface OwnListParams {
  size: number;
  review_stage: ReviewStage;
  language_code: string;
}

interface CreatorListParams {
  creator_id: string;
  size: number;
  nsfw: boolean;
}

interface CreatorItemsParams extends CreatorListParams {
  types: CreatedType[];
  language_code: string;
}

export const CREATED_TYPES: CreatedType[] = ['character', 'story', 'game'];

const charactersOf = (page: CharacterPage) => page.characters;
const itemsOf = (page: CreatedPage) => page.list;

export const getSelfCharacterList = async (request: Paged<OwnListParams>) =>
  characterPage(
    requireData(await authRead<CharacterPage>('/character/list/self', request), 'No character data'),
  );

export const getSelfCharacterListKey = (params: OwnListParams, userId: string) =>
  pageKeys('character/list/self', params, charactersOf, { userId });

export const getCreatorCharacterList = async (request: Paged<CreatorListParams>) =>
  characterPage(
    requireData(await publicRead<CharacterPage>('/character/list/creator', request), 'No character data'),
  );

export const getCreatorCharacterListKey = (params: CreatorListParams, userId: string) =>
  pageKeys('character/list/creator', params, charactersOf, { userId });

export const getCreatorCharacterListV2 = async (request: Paged<CreatorItemsParams>) =>
  createdPage(requireData(await publicRead<CreatedPage>('/character/list/creator/v2', request), NO_DATA));

export const getCreatorCharacterListV2Key = (params: CreatorItemsParams, userId: string) =>
  pageKeys('character/list/creator/v2', params, itemsOf, { userId });

export const getCreatedList = async (request: Paged<OwnListParams & { types: CreatedType[] }>) =>
  createdPage(requireData(await authRead<CreatedPage>('/user/created/list', request), 'No created data'));

export const getCreatedListKey = (params: OwnListParams, userId: string) =>
  pageKeys('user/created/list', { ...params, types: CREATED_TYPES }, itemsOf, { userId });

// What a user keeps, and who follows whom. Pages are counted from 0.

interface KeptListParams {
  is_reverse: boolean;
  size: number;
}

const FAVORITES = '/user/followed/character/list';

export const getUserFollowCharacterList = (request: Paged<KeptListParams>) =>
  authRead<CharacterPage>(FAVORITES, request).then((page) => page && characterPage(page));

export const getUserFollowCharacterListKey = (user_id: string, params: KeptListParams) =>
  pageKeys(FAVORITES, params, charactersOf, { user_id });

const LIKES = '/user/likes/character_list';

export const getUserLikeCharacterList = (request: Paged<KeptListParams>) =>
  authRead<CharacterPage>(LIKES, request).then((page) => page && characterPage(page));

export const getUserLikeCharacterListKey = (user_id: string, params: KeptListParams) =>
  pageKeys(LIKES, params, charactersOf, { user_id });

const FOLLOWERS = '/user/follower_list';

export const getUserFollowerList = async (
  request: Paged<KeptListParams & OfUser & { followed_type: FollowedType }>,
): Promise<FollowerPage> => {
  const page = await authRead<FollowerPage>(FOLLOWERS, request);
  return page ? { ...page, user_list: recordsOf(page.user_list, 'user_id') } : {};
};

/** Never ends: the caller stops at the list's `total`. */
export const getUserFollowerListKey = (user_id: string, followed_type: FollowedType) => (page: number) => ({
  endpoint: FOLLOWERS,
  user_id,
  req: { followed_type, user_id, is_reverse: true, page, size: 20 },
});
