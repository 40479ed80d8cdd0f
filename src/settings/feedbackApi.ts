import { formOf, postForm } from '#/net/postForm';
import { UploadScene } from '#/net/uploadScenes';
import { uploadFeedbackOrReportFiles } from './uploadFeedbackOrReportFiles';

interface WithPictures {
  content: string;
  /** Files on the device; any other address is left out. */
  images?: string[];
  /** Of pictures that were uploaded earlier. They take the place of `images`. */
  object_keys?: string[];
}

export interface ReportRequest extends WithPictures {
  type: 'character' | 'story' | 'message' | 'chat_media' | 'plot' | 'image';
}

export interface FeedbackRequest extends WithPictures {
  type: 'billing_gems' | 'report' | 'suggest' | 'question' | 'creator';
  /** JSON. */
  device_info?: string;
  videos?: string[];
  video_object_keys?: string[];
}

const PICTURES = { maxCount: 8, fallbackPrefix: 'image', fallbackExt: 'jpg' };
const VIDEO = { maxCount: 1, fallbackPrefix: 'video', fallbackExt: 'mp4' };

const keysOf = (
  known: string[] | undefined,
  files: string[] | undefined,
  scene: UploadScene,
  kind: typeof PICTURES,
) => (known?.length ? known.slice(0, kind.maxCount) : uploadFeedbackOrReportFiles(files, scene, kind));

export async function addUserReport({ type, content, images, object_keys }: ReportRequest) {
  const keys = await keysOf(object_keys, images, UploadScene.ReportImage, PICTURES);
  return postForm('/user/reports', formOf({ type, content, object_keys: keys }));
}

export async function addUserFeedback({ type, content, device_info, ...files }: FeedbackRequest) {
  const [object_keys, video_object_keys] = await Promise.all([
    keysOf(files.object_keys, files.images, UploadScene.FeedbackImage, PICTURES),
    keysOf(files.video_object_keys, files.videos, UploadScene.FeedbackVideo, VIDEO),
  ]);
  const fields = { type, content, device_info: device_info || undefined, object_keys, video_object_keys };
  return postForm('/user/feedback', formOf(fields));
}
