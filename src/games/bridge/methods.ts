/** All that a game may ask for: which params pass, and the call to the studio that they become. */
import { isRecord } from '#/lib/shapes';
import { BridgeError } from './protocol';

export type Params = Record<string, unknown>;

/** With a body it is posted; without one it is a GET. */
export interface StudioCall {
  path: string;
  body?: Params;
}

export interface Method {
  accepts(params: unknown): boolean;
  /** `hostId` is the running game's: no page reaches into another game. */
  toCall(params: Params, hostId: string | undefined): StudioCall;
  mayStream?: boolean;
  /** A refusal for lack of gems opens the app's notice. */
  tellsOfGems?: boolean;
}

type Test = (value: unknown) => boolean;

const isText: Test = (value) => typeof value === 'string';
const isFilled: Test = (value) => typeof value === 'string' && value.trim() !== '';
const isOptionalText: Test = (value) => value == null || isText(value);
const isBoolean: Test = (value) => typeof value === 'boolean';
const absentOr =
  (test: Test): Test =>
  (value) =>
    value === undefined || test(value);
const oneOf =
  (...allowed: unknown[]): Test =>
  (value) =>
    allowed.includes(value);
const either =
  (...tests: Test[]): Test =>
  (value) =>
    tests.some((test) => test(value));
const listOf =
  (test: Test, least = 0): Test =>
  (value) =>
    Array.isArray(value) && value.length >= least && value.every(test);
const record =
  (fields: Record<string, Test>): Test =>
  (value) =>
    isRecord(value) && Object.entries(fields).every(([name, test]) => test(value[name]));

const isResponseFormat = either(
  record({ type: oneOf('text') }),
  record({ type: oneOf('json_schema'), name: isFilled, schema: isRecord }),
);

/** Dots survive the encoding, and would lead to another path. */
const isPathSegment: Test = (value) => isFilled(value) && value !== '.' && value !== '..';

function required(projectId: unknown, purpose: string): string {
  if (!projectId) throw new BridgeError('BAD_REQUEST', `Missing project_id for ${purpose}.`);
  return String(projectId);
}

/** Where a page may name the project, it may name only its own. */
function ownProject(named: unknown, hostId: string | undefined, purpose: string): string {
  if (named && hostId && String(named) !== hostId) {
    throw new BridgeError('BAD_REQUEST', 'project_id does not match the current host project.');
  }
  return required(hostId ?? named, purpose);
}

function get(path: string, query: Params): StudioCall {
  const given = Object.entries(query).filter(([, value]) => value !== undefined);
  return { path: `${path}?${new URLSearchParams(given.map(([name, value]) => [name, String(value)]))}` };
}

const archive = (action: string, fields: Record<string, Test> = {}): Method => ({
  accepts: record(fields),
  toCall: (params, hostId) => ({
    path: `/archives/${action}`,
    body: { ...params, project_id: required(hostId, `sdk.archive.${action}`) },
  }),
});

const table: Record<string, Method> = {
  'sdk.respond': {
    accepts: record({
      stream: isBoolean,
      model_id: isOptionalText,
      messages: listOf(record({ role: oneOf('system', 'user', 'assistant'), content: isText })),
      response_format: isResponseFormat,
    }),
    toCall: (body) => ({ path: '/respond', body }),
    mayStream: true,
    tellsOfGems: true,
  },
  'sdk.characters.respond': {
    accepts: record({
      character_id: isFilled,
      content: isText,
      stream: isBoolean,
      session_id: isOptionalText,
      model_id: isOptionalText,
      response_format: isResponseFormat,
    }),
    toCall: (params, hostId) => ({
      path: '/characters/respond',
      body: hostId ? { ...params, project_id: hostId } : params,
    }),
    mayStream: true,
    tellsOfGems: true,
  },
  'sdk.operators.resolve': {
    accepts: record({
      operator_key: isPathSegment,
      input: isFilled,
      project_id: isOptionalText,
      model_id: isOptionalText,
      stream: absentOr(isBoolean),
      contexts: absentOr(listOf(record({ name: isFilled, content: isFilled }))),
    }),
    toCall: ({ operator_key, ...params }, hostId) => ({
      path: `/operators/${encodeURIComponent(String(operator_key))}/resolve`,
      body: { ...params, project_id: ownProject(params.project_id, hostId, 'operator resolve') },
    }),
    mayStream: true,
  },
  'sdk.sessions.list': {
    accepts: () => true,
    toCall: (_, hostId) => get('/chat/sessions', { project_id: required(hostId, 'sessions list') }),
  },
  'sdk.chat.messages': {
    accepts: record({
      session_id: isFilled,
      cursor: isOptionalText,
      limit: absentOr((limit) => typeof limit === 'number'),
    }),
    toCall: ({ session_id, cursor, limit }, project_id) =>
      get('/chat/messages', { session_id, project_id, cursor: cursor || undefined, limit }),
  },
  'sdk.chat.reset': {
    accepts: either(
      record({ character_id: isFilled }),
      record({ project_id: isFilled }),
      record({ reset_all: oneOf(true) }),
    ),
    toCall: ({ project_id, character_id, reset_all }, hostId) => ({
      path: '/chat/reset',
      body: {
        project_id: ownProject(project_id, hostId, 'chat reset'),
        character_id: character_id ?? null,
        reset_all: reset_all ?? false,
      },
    }),
  },
  'sdk.archive.list': archive('list'),
  'sdk.archive.resume': archive('resume'),
  'sdk.archive.save': archive('save', { game_state_data: isText }),
  'sdk.archive.create': archive('create', {
    game_state_data: isText,
    slot_id: Number.isInteger,
    name: isOptionalText,
  }),
  'sdk.archive.load': archive('load', { archive_uuid: isFilled }),
  'sdk.archive.delete': archive('delete', { archive_uuid_list: listOf(isFilled, 1) }),
  'sdk.archive.rename': archive('rename', { archive_uuid: isFilled, name: isFilled }),
};

/** A map, because the names come from a stranger: "constructor" is no method. */
export const methods: ReadonlyMap<unknown, Method> = new Map(Object.entries(table));
