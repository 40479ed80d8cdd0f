import type { ServiceUser } from './accounts/users';

/** One request as an endpoint sees it. */
export interface Call {
  // biome-ignore lint/suspicious/noExplicitAny: bodies are checked by the endpoints that read them
  body: any;
  /** The signed-in user, when the request carried a valid token. */
  user?: ServiceUser;
  headers: Record<string, string | string[] | undefined>;
  /** Address under which this service was called, for links to its own files. */
  origin: string;
  /** Ends when the client hangs up. */
  signal: AbortSignal;
}

export interface UserCall extends Call {
  user: ServiceUser;
}

export interface Endpoint {
  needsUser: boolean;
  answer: (call: Call) => unknown;
}

/** Endpoints by their path below "/api/v1". What they return is the envelope's data. */
export type Endpoints = Record<`/${string}`, Endpoint>;

export const forUser = (answer: (call: UserCall) => unknown): Endpoint => ({
  needsUser: true,
  answer: answer as Endpoint['answer'],
});

export const forAnyone = (answer: (call: Call) => unknown): Endpoint => ({ needsUser: false, answer });

/** Ends a call with a result code other than 0. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    message: string,
    readonly data: unknown = null,
  ) {
    super(message);
  }
}

/** An answer outside the envelope, as the studio gives them. Thrown, it ends a call with its status. */
export class Bare {
  constructor(
    readonly value: unknown,
    readonly status = 200,
  ) {}
}

/** The service's result codes that endpoints answer with. */
export const codes = {
  invalidParameter: 2,
  internalError: 3,
  generating: 4,
  notEnoughGems: 6,
  sensitiveContent: 7,
  duplicateMessage: 17,
} as const;

/** Ends a call that makes no sense. */
export const invalid = (message: string) => new Refusal(codes.invalidParameter, message);

/** A field that holds a list, if it is there at all. */
export function listIn(field: unknown): unknown[] | undefined {
  if (field === undefined || field === null) return undefined;
  if (!Array.isArray(field)) throw invalid('Invalid list');
  return field;
}

/** A reply whose parts are sent as server-sent events, each frame as one JSON object. */
export class EventStream {
  constructor(readonly frames: AsyncIterable<unknown>) {}
}

/** Waits as a person or a model would, and wakes early when the client hangs up. */
export function pause(ms: number, signal?: AbortSignal): Promise<void> {
  return new Promise((resolve) => {
    const done = () => {
      clearTimeout(timer);
      signal?.removeEventListener('abort', done);
      resolve();
    };
    const timer = setTimeout(done, ms);
    signal?.addEventListener('abort', done);
  });
}

/** One page of a list; pages are counted from `first`. */
export function page<T>(items: T[], number = 0, size = 20, first = 0): T[] {
  const start = Math.max(0, number - first) * size;
  return items.slice(start, start + size);
}

/** The page that a call asks for. */
export function pageOf<T>(items: T[], body: { page?: unknown; size?: unknown }, first = 0): T[] {
  const { page: number = first, size = 20 } = body;
  if (!Number.isInteger(number) || (number as number) < first) throw invalid('Invalid page');
  if (!Number.isInteger(size) || (size as number) < 1 || (size as number) > 100)
    throw invalid('Invalid size');
  return page(items, number as number, size as number, first);
}
