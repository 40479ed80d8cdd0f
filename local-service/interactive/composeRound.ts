import type { Chat } from '../chat/chats';
import { suggestReplies } from '../chat/composeReply';
import { seededRandom } from '../seededRandom';

const bystanders = [
  'A voice at the door: Don’t mind me. I was never here.',
  'A passer-by: Are you two going to stand there all night?',
  'A child: I saw everything, and I can be bribed.',
];

const LONG_NARRATION =
  'For a while nobody speaks. The light moves a little, as light does when it thinks that nobody is looking. ' +
  'Somewhere a door closes, somewhere else a kettle gives up, and all the small sounds that were hiding behind ' +
  'your words come out one by one. You notice that you have been holding your breath, and that you are not the only one.';

/** What is said in a reply, without what is done. */
export const spokenIn = (reply: string): string[] =>
  [...reply.matchAll(/"([^"]+)"/g)].map(([, line]) => line!);

/** The next round of a scene, out of what the character would have replied in the chat. */
export function composeRound(chat: Chat, move: string): string {
  const seed = `${chat.id} ${chat.active.newest?.sequence} ${move}`;
  const random = seededRandom(seed);
  const { name } = chat;
  const segments = [...chat.compose(move).matchAll(/\*([^*]+)\*|"([^"]+)"/g)]
    .map(([, deed, line]) => (deed ? `<voiceover>${deed}</voiceover>` : `<dialog>${name}: ${line}</dialog>`))
    .slice(0, 4);
  const luck = random();
  if (luck < 0.2) segments.push(`<dialog>${bystanders[Math.floor(luck * 5 * bystanders.length)]}</dialog>`);
  else if (luck < 0.4) segments.push(`<voiceover>${LONG_NARRATION}</voiceover>`);
  while (segments.length < 2) segments.push(`<voiceover>${name} waits to see what you will do.</voiceover>`);

  const options = suggestReplies(random() < 0.75 ? 3 : 2, seed).map(
    (text) => `<option>${text.replace(/\*.*\* /, '')}</option>`,
  );
  return [
    '<initial_script>',
    ...segments,
    `<image_prompt>${name}, a moment later</image_prompt>`,
    `<options>${options.join('')}</options>`,
    '</initial_script>',
  ].join('\n');
}
