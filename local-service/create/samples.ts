import type { CharacterDraft, StoryBody } from '#/create/types';
import type { ServiceUser } from '../accounts/users';
import { DAY_MS, earlier } from '../clock';
import { addSample } from '../samples';
import { addControls, userAt } from '../server/control';
import { addFile, storedUrl } from '../uploads/uploads';
import { addDraft, ORIGIN } from './drafts';
import { keepCharacter, keepStory } from './keep';
import { addPortrait } from './portraits';

/** A character that a user made a day ago; `looks` describes its portrait. */
export function addCharacter(user: ServiceUser, looks: string, fields: Partial<CharacterDraft>) {
  const { color, ...pictures } = addPortrait(user.id, looks, 0);
  const whole: CharacterDraft = {
    nickname: 'Somebody',
    gender: 'female',
    pc_image: '',
    ...pictures,
    background: '',
    dialog_style: [],
    is_public: false,
    tag_ids: [],
    nsfw: false,
    conversation_style: 0,
    scenario: '',
    show_background: false,
    animated_image: '',
    greeting_video_key: '',
    content_type: 1,
    character_type: 1,
    introduction: 'New in town.',
    greeting: '"Hello."',
    ...fields,
  };
  return earlier(DAY_MS, () => keepCharacter(user, whole, color));
}

export function addStory(user: ServiceUser, looks: string, fields: Partial<StoryBody>) {
  const { color, ...pictures } = addPortrait(user.id, looks, 1);
  const whole: StoryBody = {
    title: 'A story',
    summary: 'Something is about to happen.',
    opening_remarks: '*It begins.*',
    ...pictures,
    animated_image: '',
    user_role_name: '',
    user_role_profile: '',
    user_role_image: '',
    character_ids: [],
    character_count: fields.character_ids?.length ?? 0,
    tag_ids: [],
    nsfw: false,
    plot_file_key: '',
    development_detail: '',
    show_development_detail: false,
    is_public: false,
    ...fields,
  };
  return earlier(DAY_MS, () => keepStory(user, whole, color));
}

addControls({
  made_character: ({ email, ...fields }) => addCharacter(userAt(email), 'a woman', fields).id,
  made_story: ({ email, ...fields }) => addStory(userAt(email), 'a man', fields).id,
});

addSample((demo) => {
  const odile = addCharacter(demo, 'a woman with red hair, clocks, gold', {
    nickname: 'Odile Marsh',
    is_public: true,
    tag_ids: ['slice-of-life', 'comfort'],
    introduction: 'Runs the lost property office of a railway that closed years ago. Things keep arriving.',
    greeting:
      '*She slides a form across the counter.* "Name, date, and how much you miss it, from one to ten."',
    background:
      'Odile labels everything. She has never lost a thing herself, and is a little sorry about it.',
    show_background: true,
    dialog_style: [
      {
        role: 'all',
        message:
          '{{char}}: "Umbrellas to the left, regrets to the right."\n{{user}}: "And gloves?"\n{{char}}: "Only ever one of them. I keep them in pairs all the same."',
      },
    ],
  });
  const tobin = addCharacter(demo, 'a man with silver hair, train, dusk', {
    nickname: 'Tobin Reed',
    gender: 'male',
    tag_ids: ['mystery'],
    introduction: 'The last signalman. He still sets the points every night, and somebody still passes.',
    greeting: '*A lamp swings in the fog.* "Stand back from the edge. The 11:52 is never late."',
    background: 'Tobin says little and hears everything. He takes his tea black.',
  });
  addCharacter(demo, 'a woman with black hair, city, neon', {
    nickname: 'Marlowe Vane',
    nsfw: true,
    tag_ids: ['music', 'romance'],
    introduction: 'Sings the last set in a bar without a name. Knows what you came to forget.',
    greeting: '*The piano stops.* "You are in my light. No, stay. It suits you."',
  });
  addCharacter(demo, 'a woman with purple hair, library, violet', {
    nickname: 'Madame Folio',
    content_type: 2,
    tag_ids: ['books', 'magic'],
    introduction: '',
    greeting: '',
    tagline:
      '<div class="plate"><h3>Madame Folio</h3><p>Tells fortunes from what you use as a bookmark.</p></div>',
    greeting_rich_text:
      '<narration>A bus ticket falls out of your book.</narration><message>Ah, {{user}}. A journey. A short one.</message>',
    optimization_code:
      '<style>.plate{padding:14px;border:1px solid #d9b45a;border-radius:12px;color:#f3e2b3}</style>',
    output_format_config: 'Keep replies short, and end each with a small prophecy.',
  });
  const timetable = Buffer.from(
    'Timetable of the Night Line\n\nNo train stops here. Every train slows down.',
  );
  addCharacter(demo, 'a man, train, night', {
    nickname: 'Platform Nine',
    gender: 'other',
    character_type: 2,
    role_character_ids: [odile.id, tobin.id],
    plot_file_key: addFile({ owner: demo.id, type: 'text/plain', name: 'Night Line.txt' }, timetable),
    introduction: 'A closed station, its last two members of staff, and a suitcase that ticks.',
    greeting: '*Odile and Tobin stand around a suitcase.* "It was handed in tomorrow," *she says.*',
  });
  addStory(demo, 'a woman, maple, ember', {
    title: 'The Unclaimed Trunk',
    is_public: true,
    tag_ids: ['mystery'],
    character_ids: [odile.id],
    summary: 'A trunk has waited sixty years for its owner. The label has your name on it.',
    opening_remarks: '*Odile blows the dust off the lid.* "You took your time."',
  });
  addStory(demo, 'a man, snow, ice', {
    title: 'Snowed In at the Signal Box',
    character_ids: [tobin.id, odile.id],
    summary: 'One stove, three people, and a bell that rings for a train that cannot be coming.',
    opening_remarks: '*The bell rings twice. Tobin puts down his cup.* "That is not possible."',
    user_role_name: 'The Inspector',
    user_role_profile: 'Sent to close the line for good.',
    user_role_image: addPortrait(demo.id, 'a woman, storm', 2).image,
  });

  const { image } = addPortrait(demo.id, 'a man with brown hair, greenhouse, mint', 0);
  earlier(3 * DAY_MS, () =>
    addDraft(demo, 'Fennick Moss', 'Talks to plants. They have started to complain.', {
      draft_source: 'web',
      charNickname: 'Fennick Moss',
      charGender: 'male',
      charShortDescribe: 'Talks to plants. They have started to complain.',
      charGreeting: '"Mind the fern. She has had a difficult week."',
      charIsPublic: false,
      charTagIDs: ['comedy'],
      charImagePath: image,
      charImageUrl: storedUrl(image, ORIGIN),
      charFaceImageCroppedAreaPixels: { x: 80, y: 110, width: 440, height: 440 },
    }),
  );
});
