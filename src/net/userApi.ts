import { isAxiosError } from 'axios';
import type { UserRecord } from '#/stores/types';
import { toUserRecord } from '#/stores/useUserStore';
import type { ApiResponse } from './apiResponse';
import { authClient, authPost } from './authClient';
import { BASE_API_URL, whileMaking } from './http';
import { authRead, publicRead } from './reads';
import { requireData } from './requireData';
import { sendOnce } from './sendOnce';
import type { Gender, PublicUserInfo, SocialLink, SupportedLanguage } from './types';
import { confirmUpload, uploadFile } from './uploadFile';
import { UploadScene } from './uploadScenes';

/** For callers that only want to know that it worked. */
const post = (path: string, body: unknown) => authClient.post<ApiResponse>(BASE_API_URL + path, body);

/** The app's start waits for this answer, so it has a limit. */
export const getUser = async () =>
  toUserRecord(
    requireData(await authRead<UserRecord>('/user/info', undefined, { timeout: 15_000 }), 'No user data'),
  );

export interface PushTokenRecord {
  token: string;
  platform: 'android';
  app_version: string;
  /** The system's name and version. */
  os_version: string;
  timezone: string;
  reg_country: string;
}

export const savePushToken = (record: PushTokenRecord) => post('/user/push_token/save', record);

export const updatePushTokenStatus = (enable: boolean) =>
  post('/user/push_token/update_pushtoken_status', { enable });

/** Ends push messages to this device for the user who leaves, and who is not kept waiting for long. */
export const logoutPushToken = (platform: 'android') =>
  authPost('/user/logout', { platform }, { timeout: 5_000 });

export const getPublicUserInfoKey = '/user/get/public';

export const getPublicUserInfo = (user_id: string) =>
  authRead<PublicUserInfo>(getPublicUserInfoKey, { user_id });

export const setUserLanguage = (language_code: string) =>
  sendOnce('language', () => authPost('/user/set_language', { language_code }));

export const getSupportedLanguages = () => publicRead<SupportedLanguage[]>('/supported_languages');

export interface LeavingReasons {
  reason_type?: number;
  primary_reason?: string;
  custom_reason?: string;
  secondary_reason_type?: number;
  secondary_reason?: string;
  suggestion?: string;
}

export interface DeleteReasons extends LeavingReasons {
  is_open_to_interview?: boolean;
  interview_email?: string;
  platform: 'android';
  /** JSON. */
  device_info: string;
}

/** The service answers nobody then, or says so. */
async function isAccountGone(): Promise<boolean> {
  try {
    return !!(await getUser()).is_deleted;
  } catch (error) {
    if (isAxiosError(error) && error.response?.status === 401) return true;
    throw error;
  }
}

/** It is not sent again: what is refused then may be refused for another reason than that the account is gone. */
export const deleteUser = (reasons: DeleteReasons) =>
  sendOnce('delete account', () => authPost('/user/delete', reasons), isAccountGone);

/** Chats, memories and relationships go; gems, creations and settings stay. */
export const resetUser = (reasons: LeavingReasons) =>
  sendOnce('reset account', () => authPost('/user/reset', reasons));

export interface ProfileFields {
  /** Storage key or address. */
  avatar?: string;
  nickname?: string;
  gender?: string;
  age?: number;
  bio?: string;
  display_urls?: SocialLink[];
}

export const updateUserProfile = (fields: ProfileFields) => post('/user/update_profile', fields);

export interface RegisterProfile {
  gender: Gender;
  nickname: string;
  basic_rules_completed: boolean;
  /** A key of `AgeRange`. */
  age?: number;
}

export const updateUserRegisterProfile = ({
  gender,
  nickname,
  basic_rules_completed,
  age = 0,
}: RegisterProfile) => post('/user/register_profile', { gender, nickname, basic_rules_completed, age });

async function uploadUserPicture(scene: UploadScene, fileUri: string) {
  const { objectKey } = await uploadFile({ scene, fileUri });
  return confirmUpload({ scene, objectKey });
}

export const uploadUserAvatarFile = (fileUri: string) => uploadUserPicture(UploadScene.UserAvatar, fileUri);

export const uploadUserBackgroundFile = (fileUri: string) =>
  uploadUserPicture(UploadScene.UserBackground, fileUri);

/** Starts a translation into the user's language; the status tells when it is there. */
export const translateCharacter = async (character_id: string) =>
  requireData(
    await authPost('/character/translate', { character_id }, whileMaking),
    'No translate character data',
  );

export const translateStory = async (story_id: string) =>
  requireData(await authPost('/story/translate', { story_id }, whileMaking), 'No translate story data');

export interface TranslationStatus {
  /** "completed" once the translation is there. */
  status?: string;
}

export const getCharacterTranslationStatus = (character_id: string, language_code: string) =>
  authRead<TranslationStatus>('/character/translation_status', { character_id, language_code });

export const getStoryTranslationStatus = (story_id: string, language_code: string) =>
  authRead<TranslationStatus>('/story/translation_status', { story_id, language_code });

/** 1: users whom the signed-in user does not want to see; 2: users who are not to see this one. */
export type BlockType = 1 | 2;

export interface BlacklistPage {
  users?: { user_id: string; nickname: string; avatar_url?: string }[];
  /** Of all pages. */
  total?: number;
}

export const addUserToBlacklist = (blocked_user_id: string, block_type: BlockType) =>
  authPost('/user/blacklist/add', { blocked_user_id, block_type });

export const removeUserFromBlacklist = (blocked_user_id: string, block_type: BlockType) =>
  authPost('/user/blacklist/remove', { blocked_user_id, block_type });

/** Pages are counted from 1. */
export const getBlacklistedUserList = (page: number, page_size: number, block_type: BlockType) =>
  authRead<BlacklistPage>('/user/blacklist/list', { page, page_size, block_type });

export const getBlacklistedUserListKey =
  (page_size: number, block_type: BlockType) => (index: number, previous: BlacklistPage | null) =>
    previous && (previous.users?.length ?? 0) < page_size
      ? null
      : { endpoint: '/user/blacklist/list', req: { page: index + 1, page_size, block_type } };

/** The character that the user is closest to, if there is one. */
export const getHeightRelationshipCharacters = async () =>
  (await authRead<{ character_id?: string }>('/user/chatted/character/highest_relationship'))?.character_id;
