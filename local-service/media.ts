import type { IncomingMessage, ServerResponse } from 'node:http';
import { findPicture } from './pictures/findPicture';
import { answerUpload } from './uploads';

const UPLOADS = '/media/uploads/';

/** The image service in front of the files: "/cdn-cgi/image/width=400,quality=90,f=auto/media/…". */
const RESIZED = /^\/cdn-cgi\/image\/([^/]+)(\/media\/.*)$/;

export const isMedia = (path: string) => path.startsWith('/media/') || RESIZED.test(path);

/** Pictures of the catalogue, drawn when they are first asked for, and the files that users sent. */
export async function answerMedia(
  address: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const [, options = '', path = address] = RESIZED.exec(address) ?? [];
  if (path.startsWith(UPLOADS)) return answerUpload(path.slice(UPLOADS.length), request, response);
  const { searchParams } = new URL(request.url ?? '', 'http://localhost');
  const width = searchParams.get('width') ?? /\bwidth=(\d+)/.exec(options)?.[1];
  const anyFormat = options.includes('f=auto');
  const picture = await findPicture(path.slice('/media/'.length), Number(width ?? 0), anyFormat);
  if (!picture) return void response.writeHead(404).end();
  const type = picture[0] === 0xff ? 'image/jpeg' : 'image/png';
  response.writeHead(200, { 'Content-Type': type, 'Cache-Control': 'public, max-age=86400' }).end(picture);
}
