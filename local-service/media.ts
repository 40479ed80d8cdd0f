import type { IncomingMessage, ServerResponse } from 'node:http';
import { findPicture } from './pictures/findPicture';
import { answerUpload } from './uploads';

const UPLOADS = '/media/uploads/';

/** Pictures of the catalogue, drawn when they are first asked for, and the files that users sent. */
export async function answerMedia(
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  if (path.startsWith(UPLOADS)) return answerUpload(path.slice(UPLOADS.length), request, response);
  const width = Number(new URL(request.url ?? '', 'http://localhost').searchParams.get('width'));
  const picture = await findPicture(path.slice('/media/'.length), width);
  if (!picture) return void response.writeHead(404).end();
  response
    .writeHead(200, { 'Content-Type': picture.type, 'Cache-Control': 'public, max-age=86400' })
    .end(picture.body);
}
