/** The video service. Of its calls, the app's screens use only the share counter. */
import { authClient, authPost } from '#/net/authClient';
import { BASE_API_URL } from '#/net/http';
import { publicPost } from '#/net/publicClient';
import { requireData } from '#/net/requireData';

type Paging = { page?: number; page_size?: number };

const paged = ({ page = 0, page_size }: Paging = {}) => ({ page, page_size: page_size || 20 });

const ask = async <T = unknown>(path: string, body: object, post = publicPost) =>
  requireData(await post<T>(path, body), 'No data returned from server');

export const incrementVideoShare = (video_id: string) =>
  ask<{ success: boolean }>('/video-service/video/share', { video_id });

export const incrementVideoView = (video_id: string) => ask('/video-service/video/view', { video_id });

export const pingVideoService = async () => (await publicPost<string>('/video-service/ping')) || 'pong';

export const checkVideoServiceHealth = async (): Promise<unknown> =>
  (await authClient.get(`${BASE_API_URL}/health`)).data;

export const getVideoServiceInfo = () => ({
  url: BASE_API_URL,
  isDevelopment: false,
  hasProductionConfig: false,
});

export const getPublicVideos = ({ nsfw = false, ...paging }: Paging & { nsfw?: boolean } = {}) =>
  ask('/video-service/videos/public', { ...paged(paging), nsfw });

export const getPublicVideoById = (video_id: string) => ask('/video-service/videos/get', { video_id });

export const getRemixVideos = (source_video_id: string, paging?: Paging) =>
  ask('/video-service/video/remix', { source_video_id, ...paged(paging) });

export const getUserDraftCount = async () =>
  (await publicPost<{ count?: number }>('/video-service/videos/draft-count'))?.count ?? 0;

export const updateVideo = async (video_id: string, updates: object) => ({
  success: true,
  message:
    (await publicPost<string>('/video-service/videos/update', { video_id, updates })) ||
    'Video updated successfully',
});

export const deleteVideo = async (video_id: string) => ({
  success: true,
  message:
    (await publicPost<string>('/video-service/videos/delete', { video_id })) || 'Video deleted successfully',
});

export const toggleVideoLike = (video_id: string) => ask('/video-service/video/like', { video_id }, authPost);

export const getVideoLikeStatus = (video_id: string) =>
  ask('/video-service/video/like/status', { video_id }, authPost);

export const getVideoComments = (video_id: string, paging?: Paging) =>
  ask('/video-service/video/comments', { video_id, ...paged(paging) });

export const getCommentReplies = (comment_id: string, paging?: Paging) =>
  ask('/video-service/video/comments/replies', { comment_id, ...paged(paging) });

export const addVideoComment = (body: object) => ask('/video-service/video/comments/add', body);

export const deleteVideoComment = async (comment_id: string) => ({
  success: (await ask<{ success: boolean }>('/video-service/video/comments/delete', { comment_id })).success,
});
