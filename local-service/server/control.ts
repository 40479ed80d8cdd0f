import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { findUserByEmail, type ServiceUser } from '../accounts/users';

/** Handles for tests, which the real service does not have. Each area adds its own. */

// biome-ignore lint/suspicious/noExplicitAny: each control knows what it is sent
type Control = (body: any) => unknown;

const controls = new Map<string, Control>();

/** Controls by their name below "/control/". They take JSON, and what they return goes back as JSON. */
export function addControls(added: Record<string, Control>): void {
  for (const [name, control] of Object.entries(added)) controls.set(`/control/${name}`, control);
}

/** The user whom a control is about. */
export function userAt(email: string): ServiceUser {
  const user = findUserByEmail(email);
  if (!user) throw new Error(`Nobody has signed in as ${email}`);
  return user;
}

/** A control hands out anybody's session: no other machine may ask, and no other site in a browser. */
function isFromHere({ headers: { host = '', origin }, socket, method }: IncomingMessage): boolean {
  return (
    method === 'POST' &&
    /^(::1$|(::ffff:)?127\.)/.test(socket.remoteAddress ?? '') &&
    /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(host) &&
    (origin === undefined || origin === `http://${host}`)
  );
}

export async function answerControl(
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  if (!isFromHere(request)) return void response.writeHead(403).end();
  const control = controls.get(path);
  if (!control) return void response.writeHead(404).end();
  try {
    const answer = await control(JSON.parse((await text(request)) || '{}'));
    response.writeHead(200, { 'Content-Type': 'application/json' }).end(JSON.stringify(answer ?? null));
  } catch (error) {
    response.writeHead(400, { 'Content-Type': 'text/plain' }).end(String(error));
  }
}
