import { fitting, listOf, recordsOf, textsOf } from '#/lib/shapes';
import { authPost } from './authClient';
import { BASE_API_URL, whileMaking } from './http';
import { authRead, publicRead, readRecord } from './reads';
import {
  characterDetail,
  chatModel,
  roleCard,
  story,
  storyDetail,
  tagRecord,
  toCharacterEntries,
  toForYouEntries,
  toStories,
} from './records';
import { requireData } from './requireData';
import { deleteOnce, sendOnce } from './sendOnce';
import type {
  CharacterDetail,
  CharacterEntry,
  CharacterHit,
  ChatModel,
  CreatorHit,
  ForYouEntry,
  Gender,
  RoleCardInfo,
  SearchResult,
  StoryDetail,
  StoryInfo,
  TagRecord,
} from './types';

// The feed's lists. Their pages are counted from 0, and the callers decide where a list ends.

export interface ListParams {
  page?: number;
  size?: number;
  gender?: Gender;
  nsfw?: boolean;
  language_code?: string;
  tag_ids?: string[];
  /** 1 text profiles, 2 HTML profiles; absent asks for both. */
  content_type?: number;
  /** A series of the home feed. */
  sorting?: string;
  /** Of the recommended feed. */
  session_id?: string;
}

const pageKey = (endpoint: string) => (params: ListParams) => (page: number) => ({
  endpoint,
  req: { ...params, page },
});

export const getCharacterForYouListKey = pageKey('/recommend/recommend_feed/list');
export const getCharacterListPublicKey = pageKey('/character/get/public_list');
export const getStoryListKey = pageKey('/story/list');

export async function getCharacterForYouList(params: ListParams): Promise<ForYouEntry[]> {
  const body = { ...params, tag_ids: params.tag_ids ?? [] };
  const data = await publicRead<{ list?: ForYouEntry[] }>('/recommend/recommend_feed/list', body);
  return toForYouEntries(requireData(data, 'No character data').list);
}

export async function getCharacterListPublic(params: ListParams): Promise<CharacterEntry[]> {
  const data = await publicRead<{ list?: CharacterEntry[] }>('/character/get/public_list', params);
  return toCharacterEntries(requireData(data, 'No character data').list);
}

export async function getStoryList(params: ListParams): Promise<StoryInfo[]> {
  const data = await publicRead<{ storys?: StoryInfo[] }>('/story/list', params);
  return toStories(requireData(data, 'No story data').storys);
}

export async function getCharacterTags(nsfw = false): Promise<TagRecord[]> {
  const data = await publicRead<{ tags?: TagRecord[] }>('/character/tags', { nsfw });
  return listOf(tagRecord, requireData(data, 'No character tags data').tags);
}

export const getChatModels = async (user_id: string, language_code: string) =>
  listOf(
    chatModel,
    requireData(
      await publicRead<ChatModel[]>('/chat_model/list', { user_id, page: 0, size: 100, language_code }),
      'No chat model data',
    ),
  );

// One character or story.

const getCharacter =
  (post: typeof authPost) =>
  async (character_id: string, nsfw?: boolean, language_code?: string): Promise<CharacterDetail> => {
    const answer = await post('/character/get/public', { character_id, nsfw, language_code });
    const detail = fitting(answer, characterDetail);
    return { ...detail, character: requireData(detail?.character, 'No character data') };
  };

/** For screens that need a signed-in user. */
export const getCharacterAuth = getCharacter(authRead);

/** For screens that may show a character before anybody has signed in. */
export const getCharacterPublic = getCharacter(publicRead);

/** Callers add the story's id. */
export const storyPublicKey = `${BASE_API_URL}/story/detail`;

export async function getStoryPublic(story_id: string, language_code?: string): Promise<StoryDetail> {
  const data = fitting(await publicRead('/story/detail', { story_id, language_code }), storyDetail);
  const story = requireData(data?.story, 'No character data');
  return {
    ...data,
    story,
    character: {
      ...story,
      greeting: story.opening_remarks,
      introduction: story.summary,
      nickname: story.title,
    },
  };
}

export interface StoryRelation {
  story_list?: Pick<StoryInfo, 'story_id' | 'image_url' | 'title' | 'summary'>[];
  story_total?: number;
}

/** The stories that a character plays in. */
export const getStoryRelation = (character_id: string) =>
  readRecord<StoryRelation>(
    '/character/story/relation',
    { character_id },
    { story_list: [story], story_total: 0 },
  );

export interface SpeakParams {
  text: string;
  voices: string[];
  weights: number[];
  pitch?: number;
  speed?: number;
}

/** The address of a text spoken in a blend of voices. */
export const getCharacterVoiceUrl = async (params: SpeakParams) =>
  requireData(await authPost<string>('/character/speak', params, whileMaking), 'No speak data');

export const getCharacterAppeal = async (character_id: string) =>
  requireData(await authPost('/character/appeal', { character_id }), 'No appeal data');

export const getStoryAppeal = async (story_id: string) =>
  requireData(await authPost('/story/appeal', { story_id }), 'No appeal data');

/** Turns the pin round, and tells how it stands then. */
export const togglePinCharacter = (item_id: string, item_type: 'character' | 'story' | 'game') =>
  authPost<{ is_pinned?: boolean }>('/character/toggle_pin', { item_id, item_type });

// Search. Its pages are counted from 1.

export const getRecentHistory = () =>
  authRead<string[]>('/search/recent_history', { size: 10 }).then(textsOf);

export const clearRecentHistory = () => authPost('/search/clear_history');

export const getPopularTags = async () =>
  recordsOf(await publicRead<{ Member: string }[]>('/search/popular_search_terms'), 'Member');

export const getSuggestSearch = (search_term: string) =>
  publicRead<string[]>('/search/character/suggest', { search_term }).then(textsOf);

export interface CharacterSearchParams {
  search_term: string;
  page: number;
  size: number;
  tags?: string[];
  nsfw?: boolean;
  language_code?: string;
  gender?: Gender;
  sorting?: string;
}

const withHits = <Hit extends object>(result: SearchResult<Hit> | null): SearchResult<Hit> | null =>
  result && { ...result, hits: recordsOf(result.hits) };

export const getCharacterSearch = (params: CharacterSearchParams) =>
  publicRead<SearchResult<CharacterHit>>('/search/character_search', params).then(withHits);

export const getCreatorSearch = (search_term: string, page: number, enable_blacklist_filter?: boolean) =>
  publicRead<SearchResult<CreatorHit>>('/search/user_search', {
    search_term,
    page,
    size: 20,
    enable_blacklist_filter,
  }).then(withHits);

// Role cards: the user's own list of them, and the copy that each chat holds.

type ChatCard = Partial<RoleCardInfo> & { character_id: string };

export const getUserRoleCard = (params: { character_id: string }) =>
  readRecord<RoleCardInfo>('/character_memory/get_user_profile', params, roleCard);

export const addUserRoleCard = (card: ChatCard) =>
  authPost<RoleCardInfo>('/character_memory/add_user_profile', card);

export const editUserRoleCard = (card: ChatCard) =>
  authPost<RoleCardInfo>('/character_memory/edit_user_profile', card);

export const removeCurrentRoleCard = (params: { character_id: string }) =>
  authPost('/character_memory/remove_user_profile', params);

/** The chat with a character goes on with a copy of this card. */
export const selectUserRoleCard = (choice: { character_id: string; profile_card_id: string }) =>
  sendOnce(
    `role card of ${choice.character_id}`,
    () => authPost<RoleCardInfo>('/character_memory/choose_user_profile', choice),
    // A second copy would replace what was changed in the first.
    async () =>
      (await getUserRoleCard({ character_id: choice.character_id }))?.profile_card_id ===
      choice.profile_card_id,
  );

export const updateToLatestProfile = (params: { character_id: string }) =>
  authPost<RoleCardInfo>('/character_memory/update_latest_profile', params);

export const getProfileCard = (params: { profile_card_id: string }) =>
  readRecord<RoleCardInfo>('/user/profile_card/get', params, roleCard);

export interface ProfileCardPage {
  list?: RoleCardInfo[];
  total?: number;
}

interface PageParams {
  page?: number;
  size?: number;
}

export async function getProfileCardList(params: PageParams): Promise<ProfileCardPage> {
  const page = await authRead<ProfileCardPage | null>('/user/profile_card/list', params);
  return {
    list: page ? recordsOf(listOf(roleCard, page.list), 'profile_card_id') : undefined,
    total: typeof page?.total === 'number' ? page.total : undefined,
  };
}

export const getProfileCardListKey = (user_id: string, params: PageParams) => (page: number) => ({
  endpoint: '/user/profile_card/list',
  user_id,
  req: { ...params, page },
});

/** Changes the card with the given id, or makes a new one without an id. */
export const setProfileCard = (card: Partial<RoleCardInfo>) =>
  authPost<RoleCardInfo>('/user/profile_card/set', card);

export async function setDefaultProfileCard(params: { profile_card_id: string; make_default: boolean }) {
  await authPost('/user/profile_card/set_default', params);
}

export const deleteProfileCard = (params: { profile_card_id: string }) =>
  deleteOnce(`role card ${params.profile_card_id}`, () => authPost('/user/profile_card/delete', params));
