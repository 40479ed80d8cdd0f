import type { IncomingMessage, ServerResponse } from 'node:http';

/** Answers with a file, or with the bytes of it that are asked for: players seek that way. */
export function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  body: Buffer,
  type: string,
): void {
  const headers = {
    'Content-Type': type,
    // These lie on the app's origin, and an uploaded picture can hold a script.
    'Content-Security-Policy': 'sandbox',
    'Accept-Ranges': 'bytes',
    'Cache-Control': 'public, max-age=86400',
  };
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  if (!from && !to)
    return void response.writeHead(200, { ...headers, 'Content-Length': body.length }).end(body);

  // Without a start, the second number counts back from the end.
  const first = from ? Number(from) : Math.max(0, body.length - Number(to));
  const last = from && to ? Math.min(Number(to), body.length - 1) : body.length - 1;
  if (first > last) return void response.writeHead(416, { 'Content-Range': `bytes */${body.length}` }).end();
  response
    .writeHead(206, {
      ...headers,
      'Content-Range': `bytes ${first}-${last}/${body.length}`,
      'Content-Length': last - first + 1,
    })
    .end(body.subarray(first, last + 1));
}
