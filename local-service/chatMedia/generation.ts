import { randomUUID } from 'node:crypto';
import { perUser, type ServiceUser } from '../accounts/users';
import type { PlacedMaterial } from '../chat/Conversation';
import { mediaSwitchesOf } from '../chat/chatSettings';
import { type Chat, chatOf } from '../chat/chats';
import { pay } from '../chat/pay';
import { todayOf } from '../days';
import { codes, type Endpoints, forUser, invalid, Refusal, type UserCall } from '../endpoint';
import type { Cost } from '../gems';
import { addControls, userAt } from '../server/control';
import { noteDeed } from '../wallet/deeds';
import { finishedIn, place } from './history';
import { finish, make, planFor, requireAllowed } from './make';
import { addressesOf, deleteMaterial, type Material } from './materials';

const PRICES = { image: 20, video: 100 };
const FREE_IMAGES_A_DAY = 3;
const NO_FREE_IMAGE = 9;
const FREE_FILMS = 3;

const stateOf = perUser(() => ({
  /** The day of each free regeneration. */
  freeDays: [] as number[],
  films: FREE_FILMS,
  /** What replies have announced, made when it is first asked for. */
  tasks: new Map<string, () => Promise<PlacedMaterial>>(),
}));

const freeImagesOf = (user: ServiceUser) =>
  FREE_IMAGES_A_DAY - stateOf(user).freeDays.filter((day) => day === todayOf(user)).length;

const chatIn = ({ user, body }: UserCall) => chatOf(user, body.character_id);

const isAlone = ({ partner }: Chat) => !partner.cast;

function resultOf({ material, sequence }: PlacedMaterial, origin: string) {
  const { url, watermark_url } = addressesOf(material, origin);
  const result = { sequence, material_id: material.id, watermark_url };
  return material.type === 'image'
    ? { ...result, image_url: url }
    : { ...result, url, is_long_video: material.shot.form === 'reel' };
}

function makeForGems(chat: Chat, type: Material['type'], kind: Cost['kind']) {
  requireAllowed(chat);
  const material = planFor(chat, type);
  pay(chat, PRICES[type], kind, material.id);
  return make(chat, material);
}

/** What goes with a reply when the user has switched automatic pictures or videos on. */
export function autoMediaTasks(user: ServiceUser, chat: Chat) {
  const announce = (type: Material['type'], kind: Cost['kind']) => {
    const id = randomUUID();
    let made: Promise<PlacedMaterial> | undefined;
    stateOf(user).tasks.set(id, () => {
      made ??= makeForGems(chat, type, kind);
      if (type === 'image') noteDeed(user, 'autoImage');
      return made;
    });
    return id;
  };
  if (!isAlone(chat)) return {};
  const { auto_gen_image, auto_gen_video } = mediaSwitchesOf(user);
  return {
    ...(auto_gen_image && { auto_img_task_id: announce('image', 'autoImage') }),
    ...(auto_gen_video && { auto_video_task_id: announce('video', 'autoVideo') }),
  };
}

const autoResult = forUser(async ({ user, body, origin }) => {
  const task = stateOf(user).tasks.get(body.task_id);
  if (!task) throw invalid('Task does not exist');
  return resultOf(await task(), origin);
});

const paid = (type: Material['type'], kind: Cost['kind']) =>
  forUser(async (call) => resultOf(await makeForGems(chatIn(call), type, kind), call.origin));

export const generationEndpoints: Endpoints = {
  '/chat/media/image': paid('image', 'image'),
  '/chat/media/video': paid('video', 'autoVideo'),
  '/chat/media/get_auto_img_result': autoResult,
  '/chat/media/get_auto_video_result': autoResult,

  '/chat/media/get_latest': forUser((call) => {
    const latest = finishedIn(chatIn(call).active).at(-1);
    if (!latest) return null;
    const { url } = addressesOf(latest.material, call.origin);
    return {
      is_long_video: false,
      ...resultOf(latest, call.origin),
      url,
      content_type: latest.material.type,
    };
  }),

  '/chat/media/image/free_count': forUser(({ user }) => ({ count: freeImagesOf(user) })),

  '/chat/media/free_image': forUser(async (call) => {
    const { user, origin } = call;
    const chat = chatIn(call);
    if (freeImagesOf(user) <= 0) throw new Refusal(NO_FREE_IMAGE, 'No free regeneration is left today');
    requireAllowed(chat);
    const old = finishedIn(chat.active).findLast(({ material }) => material.type === 'image');
    if (!old) throw invalid('There is no picture to make again');
    stateOf(user).freeDays.push(todayOf(user));
    const made = await make(chat, planFor(chat, 'image'));
    deleteMaterial(old.material);
    return resultOf(made, origin);
  }),

  '/chat/polaroid/free_count': forUser(({ user }) => ({ free_count: stateOf(user).films })),

  '/chat/polaroid/generate': forUser(async (call) => {
    const { user, origin } = call;
    const chat = chatIn(call);
    if (!isAlone(chat)) throw new Refusal(codes.internalError, 'Polaroids show one character');
    requireAllowed(chat);
    const state = stateOf(user);
    const is_free = state.films > 0;
    const material = planFor(chat, 'image', 'polaroid');
    if (is_free) state.films -= 1;
    else pay(chat, PRICES.image, 'polaroid', material.id);
    const made = await make(chat, material);
    return { ...resultOf(made, origin), is_free, remaining_free_count: state.films };
  }),
};

addControls({
  /** Puts a finished picture or video below a chat's newest reply, for nothing. */
  media: ({ email, characterId, type }) => {
    const user = userAt(email);
    const chat = chatOf(user, characterId);
    finish(user, place(chat.active, planFor(chat, type)));
  },
});
