import { randomUUID } from 'node:crypto';
import { perUser } from '../accounts/users';
import type { Chat } from '../chat/chats';
import { replyCost } from '../chat/memory';
import { pay } from '../chat/pay';
import { begin, chatIn, refusalFrame, type Writing, wait, writeOn } from '../chat/writing';
import { make, planFor, requireAllowed } from '../chatMedia/make';
import { addressesOf } from '../chatMedia/materials';
import { type Endpoints, EventStream, forUser, invalid, Refusal, type UserCall } from '../endpoint';
import { addControls, userAt } from '../server/control';
import { composeRound } from './composeRound';

const PICTURE_GEMS = 30;
const THINKING_MS = 1200;
const BETWEEN_CHUNKS_MS = 50;

const scenesOf = perUser(() => ({
  rounds: 0,
  nextScript: undefined as string | undefined,
  tasks: new Map<unknown, { chat: Chat; result?: Promise<object> }>(),
}));

async function* round(call: UserCall): AsyncGenerator<unknown> {
  const scenes = scenesOf(call.user);
  const move = String(call.body.content ?? '');
  let writing: Writing;
  let gem_cost: number;
  try {
    gem_cost = replyCost(call.user, chatIn(call), move);
    writing = begin(call, move, (chat) => scenes.nextScript ?? composeRound(chat, move));
  } catch (error) {
    yield refusalFrame(error);
    return;
  }
  scenes.nextScript = undefined;
  scenes.rounds += 1;
  try {
    await wait(THINKING_MS, call.signal);
    for (const answer of writing.text.match(/[\s\S]{1,13}/gu) ?? []) {
      yield { event: 'message', answer };
      await wait(BETWEEN_CHUNKS_MS, call.signal);
    }
    writing.finish();
    if (scenes.rounds % 4 !== 0) {
      const id = randomUUID();
      scenes.tasks.set(id, { chat: chatIn(call) });
      yield { event: 'image_task_created', cinema_image_task_id: id };
    }
    yield { event: 'message_end', gem_cost };
  } finally {
    writeOn(writing);
  }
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

addControls({
  next_script({ email, script }) {
    scenesOf(userAt(email)).nextScript = script;
  },
});
