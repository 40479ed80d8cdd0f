import { fitting } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { BASE_API_URL, whileFilming, whileMaking } from '#/net/http';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';
import { sendOnce } from '#/net/sendOnce';
import type { ChatMessage } from './types';

/** What chats make by themselves; none where the service did not say. */
export interface ChatMediaSetting {
  auto_gen_image: boolean | null;
  auto_gen_video: boolean | null;
  auto_gen_audio: boolean | null;
}

export interface GeneratedImage {
  /** The picture's number in the chat. */
  sequence: number;
  image_url: string;
  material_id: string;
  watermark_url?: string;
}

export interface GeneratedVideo {
  sequence: number;
  url: string;
  material_id: string;
  is_long_video: boolean;
  watermark_url?: string;
}

export interface LatestChatMedia extends GeneratedVideo {
  content_type: 'image' | 'video';
}

export interface LongVideoTask {
  task_id: string;
  /** "completed", "failed", or anything else while it is being made. */
  status: string;
  /** Once it is completed. */
  video_url?: string;
  sequence?: number;
}

/** How many shares of each kind were rewarded today. */
export interface ShareTaskProgress {
  image_reward_count: number;
  video_reward_count: number;
}

type ShareContentType = 'image' | 'video';
type SharePlatform = 'discord' | 'instagram' | 'tiktok' | 'twitter' | 'facebook';

/** Nothing where the service has nothing to give. */
type Maybe<T> = Promise<T | null | undefined>;

/** The service's success code is all that such an answer says. */
const NOTHING = '0';

export async function getChatMediaSetting(): Promise<ChatMediaSetting> {
  const setting = await authRead<Partial<ChatMediaSetting>>('/media_setting/get');
  return {
    auto_gen_image: setting?.auto_gen_image ?? null,
    auto_gen_video: setting?.auto_gen_video ?? null,
    auto_gen_audio: setting?.auto_gen_audio ?? null,
  };
}

/** Changes the given switches; the others stay. What is switched next waits for it. */
export const saveChatMediaSetting = (
  switches: Partial<Record<keyof ChatMediaSetting, boolean>>,
): Promise<unknown> => authPost('/media_setting/save', switches, { timeout: 15_000 });

export const getLastChatMedia = (character_id: string): Maybe<LatestChatMedia> =>
  authRead('/chat/media/get_latest', { character_id });

export const chatMediaGenImage = async (character_id: string): Promise<GeneratedImage> =>
  requireData(await authPost<GeneratedImage>('/chat/media/image', { character_id }, whileMaking), NOTHING);

/** The key under which screens keep the counter. */
export const chatMediaFreeImageCountUrl = `${BASE_API_URL}/chat/media/image/free_count`;

/** The free pictures that the user has left today. */
export const getChatMediaFreeImageCount = (): Maybe<{ count: number }> =>
  authRead('/chat/media/image/free_count');

export const chatMediaFreeImageUrl = `${BASE_API_URL}/chat/media/free_image`;

export const chatMediaGenFreeImage = async (character_id: string): Promise<GeneratedImage> =>
  requireData(
    await authPost<GeneratedImage>('/chat/media/free_image', { character_id }, whileMaking),
    NOTHING,
  );

export const chatMediaGenVideo = (character_id: string): Maybe<GeneratedVideo> =>
  authPost('/chat/media/video', { character_id }, whileFilming);

/** The picture that the service makes by itself after a reply. The answer waits for it. */
export const getAutoImgRes = (character_id: string, task_id: string): Maybe<GeneratedImage> =>
  authRead('/chat/media/get_auto_img_result', { character_id, task_id }, whileMaking);

export const getAutoVideoRes = (character_id: string, task_id: string): Maybe<GeneratedVideo> =>
  authRead('/chat/media/get_auto_video_result', { character_id, task_id }, whileFilming);

interface CustomLongVideo {
  character_id: string;
  regenerate: boolean;
  /** In rising order. */
  messages: ChatMessage[];
  in_activity?: boolean;
}

/** Starts a long video of chosen messages. */
export const createCustomLongVideo = async ({
  in_activity = false,
  ...video
}: CustomLongVideo): Promise<Pick<LongVideoTask, 'task_id'>> =>
  requireData(
    await authPost<LongVideoTask>('/chat/media/longVideo/custom', { ...video, in_activity }, whileMaking),
    NOTHING,
  );

/** The chat's latest long video. */
export const checkLongVideoTask = (character_id: string): Maybe<LongVideoTask> =>
  authRead('/chat/media/longVideo/latest_task', { character_id });

export const getLongVideoTaskStatus = async (task_id: string): Promise<LongVideoTask> =>
  requireData(await authRead<LongVideoTask>('/chat/media/longVideo/query', { task_id }), NOTHING);

export const publishLongVideo = (task_id: string): Promise<unknown> =>
  sendOnce(`publish ${task_id}`, () => authPost('/chat/media/longVideo/public', { task_id }));

const noShares: ShareTaskProgress = { image_reward_count: 0, video_reward_count: 0 };

export const getShareTaskProgress = async (): Maybe<ShareTaskProgress> =>
  fitting(await authRead<ShareTaskProgress>('/material_share/task/progress'), noShares) ?? null;

/** Whether the item has earned its reward already. */
export const getMaterialShareStatus = (item: {
  material_id: string;
  content_type: ShareContentType;
}): Maybe<{ has_reward: boolean }> => authRead('/material_share/material/status', item);

export const claimMaterialShareReward = (share: {
  material_id: string;
  content_type: ShareContentType;
  platform: SharePlatform;
}): Promise<unknown> => authPost('/material_share/task/reward', share);
