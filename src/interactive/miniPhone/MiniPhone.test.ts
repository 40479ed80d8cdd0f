import { MiniPhone, miniPhoneOf, type Recognition } from './MiniPhone';
import * as service from './miniPhoneApi';
import type { MiniPhoneMessage } from './types';

jest.mock('./miniPhoneApi');
jest.mock('#/net/logFailure');
jest.useFakeTimers();

const api = jest.mocked(service);
api.getHistoryMiniPhone.mockResolvedValue([]);
const said = (sequence: number): MiniPhoneMessage => ({
  sequence,
  sender_type: 'character',
  content: `${sequence}`,
  total: 9,
});
const shown = (phone: MiniPhone) =>
  phone.state
    .getState()
    .messages.map(({ content, localStatus }) => (localStatus ? `${content} ${localStatus}` : content));

let close = () => {};

async function open(conversation_id: string, history: MiniPhoneMessage[] = [], phone = miniPhoneOf('7')) {
  close();
  api.enterMiniPhone.mockResolvedValue({ conversation_id });
  api.getHistoryMiniPhone.mockResolvedValueOnce(history);
  close = phone.open();
  await jest.advanceTimersByTimeAsync(0);
  return phone;
}

test('a message is delivered at once, and its replies follow one by one', async () => {
  const phone = await open('replies');
  api.sendMessageMiniPhone.mockResolvedValueOnce([
    { sequence: 1, sender_type: 'user', content: 'Hi' },
    said(2),
    said(3),
  ]);
  await phone.sendText(' Hi ');
  for (const expected of [['Hi'], ['Hi', '2'], ['Hi', '2', '3']]) {
    expect(shown(phone)).toEqual(expected);
    expect(phone.state.getState().isTyping).toBe(expected.length < 3);
    jest.advanceTimersToNextTimer();
  }
});

test.each(['text', 'voice', 'text whose answer is lost'])(
  'a %s message is overtaken by none, and holds none up once it has arrived',
  async (kind) => {
    const phone = await open(kind, [said(1)]);
    api.sendMessageMiniPhone.mockClear();
    let answer = (_: MiniPhoneMessage[] | Promise<never>) => {};
    const content_type = kind === 'voice' ? kind : 'text';
    const one: MiniPhoneMessage = { sequence: 2, sender_type: 'user', content: 'one', content_type };
    const two: MiniPhoneMessage = { sequence: 3, sender_type: 'user', content: 'two' };
    api.sendMessageMiniPhone
      .mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
      .mockResolvedValueOnce([two, said(5)]);
    const heard: Recognition = { text: 'one', audioUrl: '/one', seconds: 1 };
    const sent = () => api.sendMessageMiniPhone.mock.calls.map(([{ content }]) => content);
    api.getHistoryMiniPhone.mockReturnValueOnce(new Promise(() => {}));

    if (kind === 'voice')
      void phone.sendVoice(() => new Promise((resolve) => setTimeout(resolve, 3000, heard)));
    else void phone.sendText('one');
    void phone.sendText('two');
    await jest.advanceTimersByTimeAsync(9000);
    expect(sent()).toEqual(['one']);
    api.getHistoryMiniPhone.mockResolvedValueOnce([one, said(1)]);
    await jest.advanceTimersByTimeAsync(2000);
    expect(sent()).toEqual(['one', 'two']);
    if (kind.endsWith('lost')) {
      await jest.advanceTimersByTimeAsync(2000);
      api.getHistoryMiniPhone.mockResolvedValueOnce([said(5), said(4), two, one, said(1)]);
      answer(Promise.reject(new Error('Network Error')));
    } else answer([one, said(4)]);
    await jest.advanceTimersByTimeAsync(9000);
    expect(shown(phone)).toEqual(['1', 'one', 'two', '4', '5']);
  },
);

test('sends that end after leaving neither wipe the failed messages nor get lost', async () => {
  const phone = await open('late');
  api.sendMessageMiniPhone
    .mockRejectedValueOnce(new Error())
    .mockResolvedValueOnce([])
    .mockRejectedValueOnce(new Error());
  await phone.sendText('one');
  const late = [phone.sendText('two'), phone.sendText('three')];
  close();
  close = () => {};
  await Promise.all(late);
  expect(shown(await open('late'))).toEqual(['one failed', 'three failed']);
  const afterRestart = new MiniPhone('7');
  expect(shown(await open('late', [], afterRestart))).toEqual(['one failed', 'three failed']);
  expect(shown(await open('another'))).toEqual([]);
});

test.each(['resend', 'next visit'])('a message whose answer was lost is not sent again: %s', async (way) => {
  const mine = (sequence: number): MiniPhoneMessage => ({ sequence, sender_type: 'user', content: 'Hi' });
  const phone = await open(way, [mine(1), said(2)]);
  api.sendMessageMiniPhone.mockClear();
  api.sendMessageMiniPhone.mockRejectedValueOnce(new Error('Network Error'));
  await phone.sendText('Hi');
  expect(shown(phone)).toEqual(['Hi', '2', 'Hi failed']);

  const history = [said(4), mine(3), said(2), mine(1)];
  if (way === 'next visit') {
    expect(shown(await open(way, history))).toEqual(['Hi', '2', 'Hi', '4']);
    return;
  }
  api.getHistoryMiniPhone.mockResolvedValueOnce(history);
  await phone.resend(phone.state.getState().messages.at(-1)?.localId);
  jest.advanceTimersToNextTimer();
  expect(shown(phone)).toEqual(['Hi', '2', 'Hi', '4']);
  expect(api.sendMessageMiniPhone).toHaveBeenCalledTimes(1);
});

test('a message whose answer was lost is found behind everything that was said since', async () => {
  const phone = await open('long', [said(1)]);
  api.sendMessageMiniPhone.mockClear();
  api.sendMessageMiniPhone.mockRejectedValueOnce(new Error('Network Error'));
  await phone.sendText('Hi');
  const later = Array.from({ length: 40 }, (_, i) => ({ ...said(i + 3), total: 42 }));
  api.getHistoryMiniPhone
    .mockResolvedValueOnce(later.slice(20))
    .mockResolvedValueOnce(later.slice(0, 20))
    .mockResolvedValueOnce([{ sequence: 2, sender_type: 'user', content: 'Hi', total: 42 }]);
  await phone.resend(phone.state.getState().messages.at(-1)?.localId);
  expect(api.sendMessageMiniPhone).toHaveBeenCalledTimes(1);
  expect(shown(phone).slice(0, 3)).toEqual(['1', 'Hi', '3']);
  expect(shown(phone)).toHaveLength(42);
});

test('what failed waits below all that has arrived, and keeps its order', async () => {
  const phone = await open('order', [said(1)]);
  api.sendMessageMiniPhone.mockRejectedValueOnce(new Error()).mockRejectedValueOnce(new Error());
  await phone.sendText('one');
  await phone.sendText('two');
  const answers = (sequence: number, content: string): MiniPhoneMessage[] => [
    { sequence, sender_type: 'user', content },
    said(sequence + 1),
  ];
  api.sendMessageMiniPhone.mockResolvedValueOnce(answers(2, 'three'));
  await phone.sendText('three');
  jest.advanceTimersByTime(2000);
  expect(shown(phone)).toEqual(['1', 'three', '3', 'one failed', 'two failed']);
  api.getHistoryMiniPhone.mockResolvedValueOnce([said(1), ...answers(2, 'three')]);
  api.sendMessageMiniPhone.mockResolvedValueOnce(answers(4, 'two'));
  await phone.resend(phone.state.getState().messages.at(-1)?.localId);
  jest.advanceTimersByTime(2000);
  expect(shown(phone)).toEqual(['1', 'three', '3', 'two', '5', 'one failed']);
});

test('an answer that went to nobody comes as soon as it is written', async () => {
  const mine: MiniPhoneMessage = { sequence: 1, sender_type: 'user', content: 'Hi' };
  const phone = await open('unheard', [mine]);
  api.getHistoryMiniPhone.mockRejectedValueOnce(new Error()).mockResolvedValueOnce([mine, said(2)]);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(shown(phone)).toEqual(['Hi', '2']);
});

test('a page that brings nothing new asks for the next', async () => {
  const phone = await open('pages', [said(4), said(3)]);
  api.getHistoryMiniPhone.mockResolvedValueOnce([said(3), said(4)]).mockResolvedValueOnce([said(2), said(1)]);
  await phone.loadMore();
  expect(shown(phone)).toEqual(['1', '2', '3', '4']);
});

test('a phone that was opened again over itself stays open when that page closes', async () => {
  const phone = await open('twice', [said(1)]);
  api.getHistoryMiniPhone.mockResolvedValueOnce([said(1)]);
  phone.open()();
  await jest.advanceTimersByTimeAsync(0);
  expect(phone.state.getState().status).toBe('ready');
});

test('a message that the next visit has found in the history can no longer fail', async () => {
  const phone = await open('found', [said(1)]);
  let lose = (_: Error) => {};
  api.sendMessageMiniPhone.mockReturnValueOnce(new Promise((_, reject) => (lose = reject)));
  const sent = phone.sendText('Hi');
  await open('found', [said(1), { sequence: 2, sender_type: 'user', content: 'Hi' }]);
  lose(new Error('Network Error'));
  await sent;
  expect(shown(phone)).toEqual(['1', 'Hi']);
});

test('a message that is still looked for when the next visit finds it is not sent again', async () => {
  const phone = await open('looked for', [said(1)]);
  api.sendMessageMiniPhone.mockClear();
  api.sendMessageMiniPhone.mockRejectedValueOnce(new Error('Network Error'));
  await phone.sendText('Hi');
  const history: MiniPhoneMessage[] = [said(1), { sequence: 2, sender_type: 'user', content: 'Hi' }];
  let tell = (_: MiniPhoneMessage[]) => {};
  api.getHistoryMiniPhone.mockReturnValueOnce(new Promise((resolve) => (tell = resolve)));
  const resent = phone.resend(phone.state.getState().messages.at(-1)?.localId);
  await open('looked for', history);
  tell(history);
  await resent;
  expect(api.sendMessageMiniPhone).toHaveBeenCalledTimes(1);
  expect(shown(phone)).toEqual(['1', 'Hi']);
});

test('what was said into a conversation that is gone is not sent into the next', async () => {
  const phone = await open('old');
  api.sendMessageMiniPhone.mockClear();
  let hear = (_: Recognition) => {};
  const sent = phone.sendVoice(() => new Promise((resolve) => (hear = resolve)));
  await open('new');
  hear({ text: 'Hi', audioUrl: '/hi', seconds: 1 });
  await sent;
  expect(api.sendMessageMiniPhone).not.toHaveBeenCalled();
  expect(shown(phone)).toEqual([]);
});

test('a message that is answered while the next visit loads stays, though the history was read before', async () => {
  const phone = await open('loading', [said(1)]);
  let answer = (_: MiniPhoneMessage[]) => {};
  api.sendMessageMiniPhone.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const sent = phone.sendText('Hi');
  let load = (_: MiniPhoneMessage[]) => {};
  close();
  api.getHistoryMiniPhone.mockReturnValueOnce(new Promise((resolve) => (load = resolve)));
  close = phone.open();
  await jest.advanceTimersByTimeAsync(0);
  answer([{ sequence: 2, sender_type: 'user', content: 'Hi' }, said(3)]);
  await sent;
  load([said(1)]);
  await jest.advanceTimersByTimeAsync(2000);
  expect(shown(phone)).toEqual(['1', 'Hi', '3']);
});

test('of two equal messages, the one that the history lacks can still be sent again', async () => {
  const phone = await open('equal', [said(1)]);
  api.sendMessageMiniPhone.mockRejectedValueOnce(new Error()).mockRejectedValueOnce(new Error());
  await Promise.all([phone.sendText('ok'), phone.sendText('ok')]);
  await open('equal', [said(1), { sequence: 2, sender_type: 'user', content: 'ok' }]);
  expect(shown(phone)).toEqual(['1', 'ok', 'ok failed']);
});

test.each([
  ['without its place', [{ sequence: 5, sender_type: 'user', content: 'Hi' } as const]],
  ['not at all', []],
])('a message that its answer returns %s stands where it was said, and once', async (way, copies) => {
  const phone = await open(way, [{ ...said(4), index: 3 }]);
  api.sendMessageMiniPhone.mockResolvedValueOnce([...copies, { ...said(6), index: 5 }]);
  await phone.sendText('Hi');
  jest.advanceTimersByTime(2000);
  expect(shown(phone)).toEqual(['4', 'Hi', '6']);
  // The new messages have moved it to the next page.
  api.getHistoryMiniPhone.mockResolvedValueOnce([
    { sequence: 5, sender_type: 'user', content: 'Hi', index: 4 },
    { ...said(3), index: 2 },
  ]);
  await phone.loadMore();
  expect(shown(phone)).toEqual(['3', '4', 'Hi', '6']);
});
