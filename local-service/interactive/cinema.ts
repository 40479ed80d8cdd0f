import { randomUUID } from 'node:crypto';
import { perUser } from '../accounts/users';
import type { Chat } from '../chat/chats';
import { replyCost } from '../chat/memory';
import { pay } from '../chat/pay';
import { begin, chatIn, pieces, refusalFrame, type Writing } from '../chat/writing';
import { make, planFor, requireAllowed } from '../chatMedia/make';
import { addressesOf } from '../chatMedia/materials';
import { type Endpoints, EventStream, forUser, invalid, Refusal, type UserCall } from '../endpoint';
import { composeRound } from './composeRound';

const PICTURE_GEMS = 30;

/** Without regard to tags. */
const inPieces = (script: string): string[] => script.match(/[\s\S]{1,13}/gu) ?? [];

const scenesOf = perUser(() => ({
  rounds: 0,
  tasks: new Map<unknown, { chat: Chat; result?: Promise<object> }>(),
}));

async function* round(call: UserCall): AsyncGenerator<unknown> {
  const scenes = scenesOf(call.user);
  const move = String(call.body.content ?? '');
  let writing: Writing;
  let gem_cost: number;
  try {
    gem_cost = replyCost(call.user, chatIn(call), move);
    writing = begin(call, move, (chat) => composeRound(chat, move));
  } catch (error) {
    yield refusalFrame(error);
    return;
  }
  scenes.rounds += 1;
  for await (const answer of pieces(writing, call.signal, inPieces)) yield { event: 'message', answer };
  if (scenes.rounds % 4 !== 0) {
    const id = randomUUID();
    scenes.tasks.set(id, { chat: chatIn(call) });
    yield { event: 'image_task_created', cinema_image_task_id: id };
  }
  yield { event: 'message_end', gem_cost };
}

/** Fails for a move that may not be drawn, and for want of gems. */
async function draw({ origin }: UserCall, chat: Chat) {
  const material = planFor(chat, 'image');
  try {
    requireAllowed(chat);
    pay(chat, PICTURE_GEMS, 'image', material.id);
  } catch (error) {
    if (error instanceof Refusal) return { status: 'failed', image_url: '' };
    throw error;
  }
  await make(chat, material);
  return { status: 'success', image_url: addressesOf(material, origin).url };
}

export const cinemaEndpoints: Endpoints = {
  '/chat/cinema/send_msg_stream': forUser((call) => new EventStream(round(call))),
  '/chat/cinema/get_image_result': forUser((call) => {
    const task = scenesOf(call.user).tasks.get(call.body.task_id);
    if (!task) throw invalid('Task does not exist');
    task.result ??= draw(call, task.chat);
    return task.result;
  }),
};
