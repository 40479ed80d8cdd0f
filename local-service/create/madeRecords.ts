import type { MadeCharacter, MadeStory } from '../catalogue/made';
import { reviewOf } from '../catalogue/made';
import { characterRecord, greetingVideoRecord, plotFileRecord, storyRecord } from '../catalogue/records';
import { storedUrl } from '../uploads/uploads';

/** What a user has made, as their own lists send it: with everything that the forms are filled from. */

export function ownCharacterRecord(character: MadeCharacter, origin: string) {
  const { image, face, animated_image, background, show_background, dialog_style, conversation_style } =
    character.made.fields;
  return {
    ...characterRecord(character, origin),
    ...reviewOf(character),
    image,
    face,
    animated_image,
    background,
    show_background,
    dialog_style,
    conversation_style,
    scenario: '',
    greeting_video: greetingVideoRecord(character, origin),
  };
}

export const ownStoryRecord = (story: MadeStory, origin: string) => ({
  ...storyRecord(story, origin),
  ...story.made.fields,
  ...reviewOf(story),
  user_role_image_url: storedUrl(story.made.fields.user_role_image, origin),
  plot_file: plotFileRecord(story),
});
