import type { IncomingMessage, ServerResponse } from 'node:http';

import { BALL_CLIP, readBallClip } from './campaigns/splash';
import { findAnimation } from './pictures/findAnimation';
import { findPicture } from './pictures/findPicture';
import { sendFile } from './server/sendFile';
import { answerUpload } from './uploads/uploads';
import { findVideo } from './videos/findVideo';

const UPLOADS = '/media/uploads/';

/** The image service in front of the files: "/cdn-cgi/image/width=400,quality=90,f=auto/media/…". */
const RESIZED = /^\/cdn-cgi\/image\/([^/]+)(\/media\/.*)$/;

export const isMedia = (path: string) => path.startsWith('/media/') || RESIZED.test(path);

/** Pictures and videos, made when they are first asked for, and the files that users sent. */
export async function answerMedia(
  address: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const [, options = '', path = address] = RESIZED.exec(address) ?? [];
  if (path.startsWith(UPLOADS)) return answerUpload(path.slice(UPLOADS.length), request, response);
  if (path === BALL_CLIP) return sendFile(request, response, await readBallClip(), 'video/webm');
  const video = findVideo(path.slice('/media/'.length));
  if (video) return sendFile(request, response, await video, 'video/mp4');
  const animation = findAnimation(path.slice('/media/'.length));
  if (animation) return sendFile(request, response, await animation, 'image/gif');
  const { searchParams } = new URL(request.url ?? '', 'http://localhost');
  const width = searchParams.get('width') ?? /\bwidth=(\d+)/.exec(options)?.[1];
  const anyFormat = options.includes('f=auto');
  const picture = await findPicture(path.slice('/media/'.length), Number(width ?? 0), anyFormat);
  if (!picture) return void response.writeHead(404).end();
  sendFile(request, response, picture, picture[0] === 0xff ? 'image/jpeg' : 'image/png');
}
