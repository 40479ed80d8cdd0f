import { randomUUID } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import { perUser, type ServiceUser } from '../accounts/users';
import type { Character } from '../catalogue/types';
import { type Chat, chatOf } from '../chat/chats';
import { DAY_MS, now, nowInSeconds } from '../clock';
import { todayOf } from '../days';
import { type Endpoints, forUser, invalid, type UserCall } from '../endpoint';
import { addControls, userAt } from '../server/control';
import { activityWindow } from './activityWindow';
import { CallPartner } from './CallPartner';
import { voiceParamOf } from './voices';

const DAILY_SECONDS = 30 * 60;
const DESERTED_MS = 20_000;
/** Codes with which a line is closed. */
const INVALID_TOKEN = 4008;
const EXPIRED_TOKEN = 4009;

interface VoiceCall {
  id: string;
  chat: Chat;
  character: Character;
  token: string;
  startedAt: number;
  isFirstToday: boolean;
  turns: number;
  isEnded?: boolean;
  /** No line gets through. */
  isCutOff?: boolean;
  socket?: WebSocket;
  deserted?: NodeJS.Timeout;
  reply?: { content: string };
}

const calls = new Map<string, VoiceCall>();
const accounts = perUser(() => ({ day: -1, secondsLeft: 0, count: 0 }));

function accountOf(user: ServiceUser) {
  const account = accounts(user);
  const day = todayOf(user);
  return account.day === day
    ? account
    : Object.assign(account, { day, secondsLeft: DAILY_SECONDS, count: 0 });
}

const runningCallOf = (user: ServiceUser) =>
  [...calls.values()].find((call) => call.chat.user === user && !call.isEnded);

const callable = ({ partner }: Chat) => ('lines' in partner && voiceParamOf(partner) ? partner : undefined);

function ownCall({ user, body }: UserCall): VoiceCall {
  const call = calls.get(body.call_id);
  if (call?.chat.user !== user) throw invalid('Call does not exist');
  return call;
}

function end(call: VoiceCall): void {
  if (call.isEnded) return;
  call.isEnded = true;
  clearTimeout(call.deserted);
  call.socket?.close(EXPIRED_TOKEN);
  const { chat } = call;
  const account = accountOf(chat.user);
  account.secondsLeft = Math.max(0, account.secondsLeft - (nowInSeconds() - call.startedAt));
  chat.active.add({ ...chat.fromPartner('', chat.active.nextNumber()), content_type: 'call_record' });
  chat.isListed = true;
}

function awaitCaller(call: VoiceCall): void {
  call.socket = undefined;
  call.deserted = setTimeout(() => end(call), DESERTED_MS).unref();
}

/** Stands in for the real-time voice service, for browsers. */
export function answerLine(request: IncomingMessage, connection: Duplex, head: Buffer): void {
  const [path, query] = (request.url ?? '').split('?');
  const asked = new URLSearchParams(query);
  const call = calls.get(asked.get('channel') ?? '');
  if (path !== '/rtc' || call?.isCutOff) return void connection.destroy();
  new WebSocketServer({ noServer: true, maxPayload: 1024 }).handleUpgrade(
    request,
    connection,
    head,
    (socket) => {
      socket.on('error', () => socket.terminate());
      if (!call || call.isEnded || call.token !== asked.get('token')) return socket.close(INVALID_TOKEN);
      clearTimeout(call.deserted);
      call.socket?.terminate();
      call.socket = socket;
      socket.on('close', () => call.socket === socket && awaitCaller(call));
      new CallPartner(socket, call.character, call);
    },
  );
}

export const callEndpoints: Endpoints = {
  '/voice_call/status': forUser(({ user, body }) => {
    const { start, end } = activityWindow(now());
    return {
      can_call: !!callable(chatOf(user, body.character_id)),
      activity_start_at: start,
      activity_end_at: end,
      activity_remaining_days: Math.ceil((end * 1000 - now()) / DAY_MS),
    };
  }),

  '/voice_call/start': forUser(({ user, body, signal }) => {
    const chat = chatOf(user, body.character_id);
    const character = callable(chat);
    if (!character) throw invalid('This character has no voice');
    const account = accountOf(user);
    if (runningCallOf(user)) return { is_call_success: false, reason: 'ALREADY_IN_CALL' };
    if (account.secondsLeft <= 0) return { is_call_success: false, reason: 'QUOTA_EXHAUSTED' };
    if (signal.aborted) return { is_call_success: false, reason: 'CANCELED' };
    const [id, token] = [randomUUID(), randomUUID()];
    const call: VoiceCall = {
      id,
      token,
      chat,
      character,
      startedAt: nowInSeconds(),
      isFirstToday: account.count++ === 0,
      turns: 0,
    };
    calls.set(id, call);
    awaitCaller(call);
    return {
      is_call_success: true,
      call_id: id,
      channel: id,
      app_id: 'local',
      rtc_token: token,
      rtc_uid: 2,
      remaining_seconds: account.secondsLeft,
    };
  }),

  '/voice_call/end': forUser((request) => {
    const call = ownCall(request);
    end(call);
    return { is_end_success: true, call_id: call.id, is_first_call_today: call.isFirstToday };
  }),

  '/voice_call/gen_reply': forUser((request) => {
    const call = ownCall(request);
    const { chat } = call;
    call.reply ??= chat.active.add(
      chat.fromPartner(`"It was good to hear your voice."\n\n${chat.compose()}`, chat.active.nextNumber()),
    );
    return { reply: call.reply };
  }),

  '/voice_call/feedback': forUser(({ body }) => {
    if (!String(body.content ?? '').trim()) throw invalid('Invalid content');
  }),
};

addControls({
  call_time: ({ email, seconds }) => {
    accountOf(userAt(email)).secondsLeft = seconds;
  },
  drop_call: ({ email, forGood }) => {
    const call = runningCallOf(userAt(email))!;
    call.isCutOff = forGood;
    call.socket?.terminate();
  },
  expire_call_token: ({ email }) => {
    const call = runningCallOf(userAt(email))!;
    call.token = randomUUID();
    call.socket?.close(EXPIRED_TOKEN);
  },
});
