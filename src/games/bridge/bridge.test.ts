import { fetch } from 'expo/fetch';
import { useAuthStore } from '#/stores/useAuthStore';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useTokenStore } from '#/stores/useTokenStore';
import { attachWexlyWebViewBridge } from './attachWexlyWebViewBridge';

jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

const origin = 'https://game.test';
const protocol = 'wexly-bridge-v1';
const reply = { stream: false, messages: [], response_format: { type: 'text' } };
const streamed = { ...reply, stream: true };
const operator = { operator_key: 'judge', input: 'x' };
const OTHER_GAME = 'project_id does not match the current host project.';

const settled = () => new Promise((resolve) => setTimeout(resolve));
const calls = () => jest.mocked(fetch).mock.calls;

function answerWith(text: string, status = 200) {
  const parts = [new TextEncoder().encode(text)];
  const body = { getReader: () => ({ read: async () => ({ done: !parts.length, value: parts.shift() }) }) };
  jest.mocked(fetch).mockResolvedValue({ ok: status === 200, status, text: async () => text, body } as never);
}

function attach({ token = 'secret', projectId = '7' } = {}) {
  const sent: Record<string, unknown>[] = [];
  const bridge = attachWexlyWebViewBridge({
    webViewRef: { current: { postMessage: (message) => sent.push(message as never) } },
    allowedOrigin: origin,
    getToken: async () => token,
    getProjectId: () => projectId,
  });
  const post = (data: object, from = origin) =>
    bridge.handleMessage(JSON.stringify({ __wexlyBridge: true, origin: from, data: { protocol, ...data } }));
  function request(method: unknown, params?: unknown) {
    post({ type: 'wexly:request', requestId: '__proto__', method, params });
    return settled();
  }
  return {
    ...bridge,
    sent,
    post,
    request,
    abort: () => post({ type: 'wexly:abort', requestId: '__proto__' }),
  };
}

beforeEach(() => {
  jest.mocked(fetch).mockReset();
  answerWith('{"id":1}');
  useAuthStore.setState({ authReady: true, loginModalOpen: false });
  useTokenStore.getState().setToken('secret');
  useChatModalStore.getState().setGemNotEnoughModalOpen(false);
});

test('only envelopes of the game and its protocol are served', () => {
  const { handleMessage, post, sent } = attach();
  for (const text of ['{', 'null', JSON.stringify({ origin, data: { protocol, type: 'wexly:init' } })])
    handleMessage(text);
  post({ type: 'wexly:init', protocol: 'other' });
  post({ type: 'wexly:init' }, 'https://game.test.evil');
  post({ type: 'wexly:init' });
  expect(sent).toEqual([
    {
      protocol,
      type: 'wexly:error',
      error: { code: 'ORIGIN_MISMATCH', message: 'Iframe origin is not allowed.' },
    },
    { protocol, type: 'wexly:init:ack' },
  ]);
});

test.each([
  ['constructor', {}, 'Unsupported bridge method: constructor.'],
  [{ toString: 1 }, {}, 'Unsupported bridge method: {"toString":1}.'],
  ['sdk.respond', { ...reply, stream: undefined }, 'Invalid sdk.respond params.'],
  ['sdk.operators.resolve', { ...operator, operator_key: '..' }, 'Invalid sdk.operators.resolve params.'],
  ['sdk.operators.resolve', { ...operator, project_id: '8' }, OTHER_GAME],
  ['sdk.chat.reset', { project_id: '8' }, OTHER_GAME],
  ['sdk.chat.reset', { reset_all: true, project_id: 8 }, OTHER_GAME],
  ['sdk.chat.reset', { reset_all: false }, 'Invalid sdk.chat.reset params.'],
  ['sdk.archive.list', [], 'Invalid sdk.archive.list params.'],
  ['sdk.archive.create', { game_state_data: '', slot_id: 1.5 }, 'Invalid sdk.archive.create params.'],
])('%j with %j is refused', async (method, params, message) => {
  const { request, sent } = attach();
  await request(method, params);
  expect(sent).toMatchObject([{ requestId: '__proto__', error: { message } }]);
  expect(calls()).toEqual([]);
});

test.each([
  ['sdk.respond', reply, '/respond', reply],
  [
    'sdk.operators.resolve',
    { ...operator, operator_key: 'a/b?' },
    '/operators/a%2Fb%3F/resolve',
    { input: 'x', project_id: '7' },
  ],
  ['sdk.sessions.list', undefined, '/chat/sessions?project_id=7', null],
  [
    'sdk.chat.messages',
    { session_id: 'a&b', cursor: '', limit: 0 },
    '/chat/messages?session_id=a%26b&project_id=7&limit=0',
    null,
  ],
  [
    'sdk.chat.reset',
    { reset_all: true },
    '/chat/reset',
    { project_id: '7', character_id: null, reset_all: true },
  ],
  ['sdk.archive.resume', { project_id: '8' }, '/archives/resume', { project_id: '7' }],
])('%s calls the studio', async (method, params, path, body) => {
  const { request, sent } = attach();
  await request(method, params);
  const [url, init] = calls()[0]!;
  expect([String(url).split('/studio/sdk/v1')[1], JSON.parse(String(init?.body ?? null))]).toEqual([
    path,
    body,
  ]);
  expect(sent).toMatchObject([{ type: 'wexly:response', payload: { method, result: { id: 1 } } }]);
});

test.each([
  [reply, 422, '{"detail":" ","msg":"No. "}', 'No. ', ''],
  [reply, 502, ' Bad gateway\n', 'Bad gateway', ''],
  [reply, 402, '', 'SDK request failed with status 402.', 'gems'],
  [reply, 401, '', 'Token expired or invalid.', 'login'],
  [reply, 401, '', 'Token expired or invalid.', '', 'of the last session'],
  [streamed, 401, '', 'SDK stream request failed.', ''],
  [streamed, 402, '', 'SDK stream request failed.', 'gems'],
])('a refusal is told to the page (%#)', async (params, status, body, message, opens, token = 'secret') => {
  answerWith(body, status);
  const { request, sent } = attach({ token });
  await request('sdk.respond', params);
  expect(sent).toMatchObject([{ error: { message } }]);
  expect(useChatModalStore.getState().gemNotEnoughModalOpen).toBe(opens === 'gems');
  expect(useAuthStore.getState().loginModalOpen).toBe(opens === 'login');
});

test.each([
  [{ token: '' }, false, 'Missing host token.'],
  [{ token: 'of whoever signs in' }, true, 'Missing host token.'],
  [{ projectId: '' }, false, 'Missing project_id for sdk.archive.list.'],
])('nothing is called with %j (the login is open: %s)', async (host, isLoginOpen, message) => {
  useAuthStore.getState().setLoginModalOpen(isLoginOpen);
  const { request, sent } = attach(host);
  await request('sdk.archive.list', {});
  expect([sent, calls()]).toMatchObject([[{ error: { message } }], []]);
});

const delta = 'data: {"type":"delta"}\n';
test.each([
  [
    `${delta}data: data: {"type":"meta"}\ndata: {"type":"done"}\n${delta}\n`,
    ['stream', 'stream', 'response'],
  ],
  [`event: ping\n${delta}\n${delta}data: [DONE]\n\n`, ['stream']],
  [`${delta}\ndata: {"ty\n\n${delta}\n`, ['stream', 'error']],
])('the stream %j', async (text, types) => {
  answerWith(text);
  const { request, sent } = attach();
  await request('sdk.respond', streamed);
  expect(sent.map(({ type }) => type)).toEqual(types.map((type) => `wexly:${type}`));
});

test.each(['abort', 'dispose'] as const)('%s during the wait for the token spends nothing', async (end) => {
  const bridge = attach();
  const asked = bridge.request('sdk.respond', streamed);
  bridge[end]();
  await asked;
  expect([calls(), bridge.sent]).toEqual([[], []]);
});

test('a disposed bridge closes both streams of one id, and keeps late answers to itself', async () => {
  const { request, dispose, sent } = attach();
  const waiting: ((answer: never) => void)[] = [];
  jest.mocked(fetch).mockImplementation(() => new Promise((resolve) => waiting.push(resolve)));
  for (const params of [streamed, streamed, reply]) await request('sdk.respond', params);
  dispose();
  for (const answer of waiting) answer({ ok: true, text: async () => '{}' } as never);
  await settled();
  expect(calls().map(([, init]) => init?.signal?.aborted)).toEqual([true, true, undefined]);
  expect(sent).toEqual([]);
});
