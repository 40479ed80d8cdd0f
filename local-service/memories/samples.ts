import { replaceCharGreetingPlaceHolders } from '#/chat/text/replaceCharGreetingPlaceHolders';
import type { ChatMessage } from '#/chatdata/types';
import { ReviewStage } from '#/create/ReviewStage';
import { characters, knownCharacter } from '../catalogue/catalogue';
import { creators } from '../catalogue/creators';
import type { Character } from '../catalogue/types';
import { suggestReplies } from '../chat/composeReply';
import { nowInSeconds } from '../clock';
import { addSample } from '../samples';
import { addControls, userAt } from '../server/control';
import { addMemory, type Memory } from './memories';

const occasions = [
  'The night we met',
  'That argument',
  'A promise',
  'The long way home',
  'What was left unsaid',
  'The best advice',
  'A small victory',
  'The almost-goodbye',
  'Laughing too loudly',
];
const circumstances = ['', ', in the rain', ', at three in the morning', ', once more', ', over tea'];

/** The character and the user take turns; the character begins. */
function talkWith(character: Character, number: number, length: number): ChatMessage[] {
  const answers = suggestReplies(12, `${character.id} ${number}`);
  return Array.from({ length }, (_, place) => {
    const isUser = place % 2 === 1;
    const texts = isUser ? answers : character.lines;
    const text = texts[(number + Math.floor(place / 2)) % texts.length]!;
    return {
      type: 'message',
      sequence: String(place + 1),
      sender_type: isUser ? 'user' : 'character',
      content: replaceCharGreetingPlaceHolders(text, character.name, 'you'),
      content_type: 'text',
    };
  });
}

/** The higher its number, the older a memory is. */
function remember(character: Character, creator_id: string, number: number, fields: Partial<Memory> = {}) {
  const place = number + Number(character.id);
  const circumstance = circumstances[Math.floor(number / occasions.length) % circumstances.length];
  return addMemory({
    character_id: character.id,
    creator_id,
    title: `${occasions[place % occasions.length]}${circumstance}`,
    messages: talkWith(character, number, 3 + (place % 8)),
    nsfw: !!character.mature,
    created_at: nowInSeconds() - (number + 1) * 71_000,
    ...fields,
  });
}

const MUCH_REMEMBERED = '1104';
const DEMO_MEMORIES = 24;
const demoStages = [ReviewStage.Pass, ReviewStage.UnReviewed, ReviewStage.Failed];

addSample((demo) => {
  // The first of all has the id 5001.
  const famous = knownCharacter(MUCH_REMEMBERED);
  remember(famous, creators[0]!.id, 0, { title: 'The longest night', messages: talkWith(famous, 0, 45) });
  for (let number = 1; number < 45; number += 1) {
    remember(famous, creators[number % creators.length]!.id, number);
  }

  const others = characters.filter((character) => character !== famous && !character.html);
  for (const [place, character] of others.entries()) {
    for (let number = 0; number < (place + 2) % 5; number += 1) {
      remember(character, creators[(place + number * 3) % creators.length]!.id, number);
    }
  }

  for (const [number, character] of others.slice(-DEMO_MEMORIES).entries()) {
    remember(character, demo.id, number, {
      review_stage: demoStages[number % 8] ?? ReviewStage.Pass,
      is_public: number % 8 !== 3,
      nsfw: !!character.mature || number === 4,
    });
  }
});

addControls({
  /** Gives the id of a new memory of that user. */
  memory: ({ email, character_id = '1101', ...fields }) =>
    remember(knownCharacter(character_id), userAt(email).id, 0, fields).plot_id,
});
