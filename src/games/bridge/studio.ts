/** The studio knows no envelope, and its JSON goes to the page as it came: the app's clients are of no use here. */
import { fetch } from 'expo/fetch';
import { STUDIO_API_BASE_URL } from '#/games/playerApi';
import { isRecord } from '#/lib/shapes';
import { commonHeaders } from '#/net/http';
import { readRawEvents } from '#/net/readEventStream';
import type { StudioCall } from './methods';
import { BridgeError } from './protocol';

type Answer = Awaited<ReturnType<typeof fetch>>;

export const callStudio = (
  { path, body }: StudioCall,
  token: string,
  signal?: AbortSignal,
): Promise<Answer> =>
  fetch(`${STUDIO_API_BASE_URL}/sdk/v1${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { ...commonHeaders(), token, ...(body && { 'Content-Type': 'application/json' }) },
    body: body && JSON.stringify(body),
    signal,
  });

/** Empty where the text is no JSON object. */
export function parseRecord(text: string): Record<string, unknown> {
  try {
    const value: unknown = JSON.parse(text);
    return isRecord(value) ? value : {};
  } catch {
    return {};
  }
}

export async function readErrorMessage(answer: Answer): Promise<string> {
  const text = await answer.text().catch(() => '');
  const { detail, msg, error } = parseRecord(text);
  const said = [detail, msg, error, text.trim()].find(
    (field): field is string => typeof field === 'string' && field.trim() !== '',
  );
  return said ?? `SDK request failed with status ${answer.status}.`;
}

const EVENT_TYPES: unknown[] = ['delta', 'meta', 'done'];

/** One event of the connection may hold several of the studio's, a line each. */
export const readStudioEvents = (
  body: ReadableStream<Uint8Array>,
  onEvent: (event: Record<string, unknown>) => void,
) =>
  readRawEvents(body, ({ event: name, data }) => {
    if (name && name !== 'message') return;
    for (const line of data.replaceAll('\r', '').split('\n')) {
      const text = line.trim().replace(/^data:\s*/, '');
      if (!text || text === '[DONE]') continue;
      const event = parseRecord(text);
      if (!EVENT_TYPES.includes(event.type))
        throw new BridgeError('STREAM_PARSE_ERROR', 'Failed to parse SDK stream event.');
      onEvent(event);
    }
  });
