import type { AxiosResponse } from 'axios';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { isLocal } from '#/chatdata/state/mergeMessages';
import { useChatStore } from '#/chatdata/state/useChatStore';
import type { Chat, ChatMessage } from '#/chatdata/types';
import { authClient } from '#/net/authClient';
import { BASE_API_URL, requireSuccess } from '#/net/http';
import { readEventStream } from '#/net/readEventStream';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useUserStore } from '#/stores/useUserStore';
import { addUser } from '../../../local-service/accounts/users';
import { characters } from '../../../local-service/catalogue/catalogue';
import { stories } from '../../../local-service/catalogue/stories';
import { chatOf } from '../../../local-service/chat/chats';
import { type EventStream, Refusal, type UserCall } from '../../../local-service/endpoint';
import { endpoints } from '../../../local-service/endpoints';
import { leaveWithGems } from '../../../local-service/gems';
import { seededRandom } from '../../../local-service/seededRandom';
import { conversationOf } from './Conversation';
import { historyOf, loadOlderPage, olderCursor, reloadHistory } from './chatHistoryPages';

/**
 * A long, random use of a chat against the local service, over a connection that loses requests, answers and
 * parts of them, while now and then another device has the same chat. Whatever happens, the chat must show what
 * the service holds.
 */

jest.mock('../../../local-service/endpoint', () => ({
  ...jest.requireActual('../../../local-service/endpoint'),
  pause: () => mockPause(),
}));
jest.mock('./lookAgain', () => ({ lookAgain: (isThere: () => Promise<boolean>) => mockLookAgain(isThere) }));
jest.mock('#/net/readEventStream', () => ({
  getStreamHeaders: async () => ({}),
  readEventStream: jest.fn(),
}));

/** Short, but long enough now and then for something else to happen in between. */
const mockPause = async () => {
  if (chance(0.2)) await settled();
};

/** All that is still looked for. */
let looks: Promise<unknown> = Promise.resolve();
/** As often as the real one, without its pauses: those would end at another step each time. */
async function mockLookAgain(isThere: () => Promise<boolean>) {
  const look = async (left: number): Promise<void> => {
    if (left === 0 || (await isThere().catch(() => false))) return;
    await settled();
    await look(left - 1);
  };
  looks = Promise.all([looks, look(7)]);
}

const user = addUser('simulation@wexly.test');
const FAULTS = 0.25;
let random = seededRandom('');
/** How often something goes wrong. */
let faults = 0;

const chance = (share: number) => random() < share;
const pick = <T>(from: T[]): T | undefined => from[Math.floor(random() * from.length)];
const copy = (value: unknown) => JSON.parse(JSON.stringify(value ?? null));

function answer(path: string, body: unknown): unknown {
  const call = { body: copy(body), user, headers: {}, origin: '', signal: new AbortController().signal };
  return endpoints[path.slice(BASE_API_URL.length) as `/${string}`]!.answer(call as UserCall);
}

beforeAll(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  jest.spyOn(console, 'error').mockImplementation(() => {});
  window.requestAnimationFrame = (step) => Number(setTimeout(step, 0));
  window.cancelAnimationFrame = (frame) => clearTimeout(frame);
  useUserStore.getState().setUser({ user_id: user.id });

  jest.spyOn(authClient, 'post').mockImplementation(async (url, body) => {
    if (chance(faults / 2)) throw new Error('The request was lost');
    const envelope = await Promise.resolve()
      .then(() => answer(url, body))
      .then(
        (data) => ({ code: 0, msg: '', data: copy(data) }),
        (error) => {
          if (!(error instanceof Refusal)) throw error;
          return { code: error.code, msg: error.message, data: null };
        },
      );
    if (chance(faults / 2)) throw new Error('The answer was lost');
    return requireSuccess({ data: envelope } as AxiosResponse);
  });

  jest.mocked(readEventStream).mockImplementation(async ({ url, body, signal, onEvent }) => {
    if (chance(faults / 3)) throw new Error('The request was lost');
    const breaksAt = chance(faults) ? Math.floor(random() * 12) : Infinity;
    const isClosedProperly = chance(0.5);
    let sent = 0;
    const { frames } = answer(url, JSON.parse(body!)) as EventStream;
    for await (const frame of frames) {
      if (signal.aborted) throw new Error('Aborted');
      if (sent === breaksAt) {
        if (isClosedProperly) return;
        throw new Error('The connection broke off');
      }
      onEvent(copy(frame));
      sent += 1;
    }
  });
});

const settled = () => new Promise((resolve) => setTimeout(resolve, 0));

async function loadEverything(chat: Chat): Promise<void> {
  await reloadHistory(chat);
  while (olderCursor(historyOf(chat).getState().pages!) > 0) await loadOlderPage(chat);
}

/** Somebody who has signed in elsewhere, too, goes on there: in this conversation, a new one, or an older one. */
function goOnElsewhere(chat: Chat, said: string): void {
  const there = chatOf(user, chat.chatKey);
  const { active } = there;
  const target = pick(active.messages)!.sequence;
  const choice = chat.isStory ? random() * 0.6 : random();
  if (choice < 0.3) active.cutAfter(target);
  else if (choice > 0.8) there.active = pick(there.conversations)!;
  else if (choice > 0.6) there.branch(target, 'New');
  const rounds = Math.floor(random() * 15);
  for (let round = 0; round < rounds; round += 1) {
    const text = `${said}, round ${round}`;
    there.active.add(there.fromUser(text, there.active.nextNumber()));
    there.active.add(there.fromPartner(there.compose(text), there.active.nextNumber()));
  }
}

const characterChats = characters
  .filter(({ cast }) => !cast)
  .slice(0, 4)
  .map(({ id, name }) => ({ name, chat: { chatKey: id, isStory: false } }));
const storyChats = stories
  .slice(0, 2)
  .map(({ id, title }) => ({ name: title, chat: { chatKey: id, isStory: true } }));

test.each([...characterChats, ...storyChats])(
  'nothing is lost and nothing is there twice: $name',
  async ({ name, chat }) => {
    random = seededRandom(name);
    const rows = () => getMsgCache(chat.chatKey).getState();
    const keysOf = (isWanted: (row: ChatMessage) => boolean) =>
      rows().messageIds.filter((key) => isWanted(rows().messages[key]!));
    /** What the chat shows as said, the oldest first; of a reply's versions the newest. */
    const shown = () =>
      keysOf((row) => row.type === 'message' && !isLocal(row))
        .map((key) => rows().messages[key]!)
        .map(
          (row) => `${row.sequence} ${row.sender_type}: ${row.retellHistory?.at(-1)?.content ?? row.content}`,
        )
        .reverse();
    const held = () =>
      chatOf(user, chat.chatKey).active.messages.map(
        ({ sequence, sender_type, content }) => `${sequence} ${sender_type}: ${content}`,
      );
    const unsent = () => keysOf(isLocal).map((key) => rows().messages[key]!.content);

    useChatStore.setState({ currentCharacterId: chat.chatKey });
    const conversation = conversationOf(chat);
    let letGo = conversation.open();
    await reloadHistory(chat);

    /** What was done elsewhere may show only when something is said next. */
    let isBehind = false;
    for (let step = 1; step <= 60; step += 1) {
      if (chance(0.1)) {
        faults = 0;
        goOnElsewhere(chat, `elsewhere ${step}`);
        isBehind ||= chance(0.5);
        if (!isBehind) {
          await reloadHistory(chat);
          expect(shown().filter((line) => !held().includes(line))).toEqual([]);
        }
      }
      const isSmooth = chance(0.3);
      faults = isSmooth ? 0 : FAULTS;
      leaveWithGems(user, chance(0.05) ? 0 : 100);
      useChatPersistStore.setState({ streamReplyEnabled: chance(0.6) });
      const said = keysOf((row) => row.type === 'message');
      const text = `message ${step}`;
      const turn = random();
      let work: Promise<void> | false;
      if (turn < 0.45) work = conversation.handleSend(text);
      else if (turn < 0.65) {
        work = conversation.handleResendMessage(pick(keysOf((row) => row.status === 'failed')) ?? '');
      } else if (turn < 0.75) work = conversation.handleSendAnotherMsg();
      else if (turn < 0.87) work = conversation.handleRetell(said[0]!);
      else if (turn < 0.97) work = conversation.handleBacktrack(pick(said.slice(0, 8))!);
      else {
        // Whether a new conversation has begun must be known before one can go on.
        faults = 0;
        useChatModalStore.getState().openSaveAndRestartModal(pick(said)!);
        work = conversation.handleStartFromMessage(false).then(() => {});
      }

      if (chance(0.4)) {
        const later = chance(0.5) ? settled() : Promise.resolve();
        later.then(() => reloadHistory(chat)).catch(() => {});
      }
      // Whoever goes back a step doesn't wait for the reply.
      const isTakenBack = turn < 0.45 && chance(0.1);
      if (isTakenBack) {
        if (chance(0.5)) await settled();
        await conversation.handleBacktrack(pick(said.slice(0, 8))!);
        await looks;
      }
      const isClosed = chance(0.1);
      if (isClosed) {
        await settled();
        letGo();
        expect(useChatStore.getState().isSending).toBe(false);
        letGo = conversation.open();
      }
      await work;
      // Only then it is certain whether a reply was retold, or the messages were cut.
      if (turn >= 0.75) await looks;
      for (let tick = 0; tick < 3; tick += 1) await settled();
      expect(useChatStore.getState().isSending).toBe(false);

      const sent = held().flatMap((line) => line.split(' user: ')[1] ?? []);
      expect(sent).toEqual([...new Set(sent)]);
      if (turn < 0.45 && !isTakenBack) expect([...sent, ...unsent()]).toContain(text);
      if (turn < 0.45 && isSmooth && !isTakenBack && !isClosed && sent.includes(text)) {
        // The reply may have brought a card.
        expect(shown().findLast((line) => line.includes(' user: '))).toContain(text);
      }
      if (!isBehind) {
        expect(held()).toEqual(expect.arrayContaining(shown().filter((line) => line.includes(' user: '))));
      }
      if (step % 10 > 0) continue;

      faults = 0;
      isBehind = false;
      await loadEverything(chat);
      expect(shown()).toEqual(held());
      expect(unsent().filter((waiting) => sent.includes(waiting))).toEqual([]);
    }
    letGo();
  },
);
