import { ReviewStage } from '#/create/ReviewStage';
import { isRecord } from '#/lib/shapes';
import { findCharacter, findCreator, knownCharacter, userAsCreator } from '../catalogue/catalogue';
import { maySee } from '../catalogue/made';
import { characterRecord, creatorRecord } from '../catalogue/records';
import { type Call, type Endpoints, forAnyone, forUser, invalid, pageOf, type UserCall } from '../endpoint';
import { addMemory, findMemories, type Memory, mayRead, memories, reviewTitle } from './memories';
import './samples';

const LONGEST_TITLE = 100;

function choicesOf({ title, is_public, nsfw }: Call['body']) {
  if (typeof title !== 'string' || !title || title.length > LONGEST_TITLE) throw invalid('Invalid title');
  return { title, is_public: !!is_public, nsfw: !!nsfw, review_stage: reviewTitle(title) };
}

function ownMemory({ body, user }: UserCall): Memory {
  const memory = memories.get(String(body.plot_id));
  if (memory?.creator_id !== user.id) throw invalid('Memory does not exist');
  return memory;
}

/** One page, with the characters and the people that its memories name. */
function listOf(found: Memory[], { body, origin }: Call) {
  const plots = pageOf(body.is_reverse ? [...found].reverse() : found, body);
  const characters = plots.flatMap(({ character_id }) => findCharacter(character_id) ?? []);
  const creators = plots.map(({ creator_id }) => findCreator(creator_id) ?? userAsCreator(creator_id));
  return {
    plots,
    characters: Object.fromEntries(characters.map((one) => [one.id, characterRecord(one, origin)])),
    creators: Object.fromEntries(creators.map((one) => [one.id, creatorRecord(one, origin)])),
    total: found.length,
  };
}

const listBy = (field: 'character_id' | 'creator_id') =>
  forAnyone((call) => {
    const { body, user } = call;
    const fits = (memory: Memory) =>
      memory[field] === body[field] && mayRead(memory, user) && (body.nsfw || !memory.nsfw);
    return listOf(findMemories(fits), call);
  });

export const memoryEndpoints: Endpoints = {
  '/plot/create': forUser(({ body, user }) => {
    const character = knownCharacter(body.character_id);
    if (!maySee(character, user)) throw invalid('Character does not exist');
    const { messages } = body;
    if (!Array.isArray(messages) || messages.length === 0 || !messages.every(isRecord)) {
      throw invalid('Invalid messages');
    }
    return addMemory({
      ...choicesOf(body),
      character_id: character.id,
      creator_id: user.id,
      messages: body.messages,
    });
  }),
  '/plot/update': forUser((call) => Object.assign(ownMemory(call), choicesOf(call.body))),
  '/plot/delete': forUser((call) => void memories.delete(ownMemory(call).plot_id)),
  '/plot/get': forUser(({ body, user }) => {
    const memory = memories.get(String(body.plot_id));
    return memory && mayRead(memory, user) ? memory : null;
  }),
  /** One's own are all there, whatever their rating. */
  '/plot/list/self': forUser((call) => {
    const { review_stage = ReviewStage.All } = call.body;
    const fits = (memory: Memory) =>
      memory.creator_id === call.user.id && [ReviewStage.All, memory.review_stage].includes(review_stage);
    return listOf(findMemories(fits), call);
  }),
  '/plot/list/creator': listBy('creator_id'),
  '/plot/list/character': listBy('character_id'),
};
