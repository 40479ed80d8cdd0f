import type { IncomingMessage, ServerResponse } from 'node:http';

/** Pictures of the catalogue, drawn when they are first asked for, and the files that users sent. */
export async function answerMedia(
  _path: string,
  _request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  response.writeHead(404).end();
}
