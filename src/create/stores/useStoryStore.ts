import { createStore, type StoreApi } from 'zustand';
import type { OwnStory } from '#/create/types';
import { fieldSetters } from '#/lib/fieldSetters';
import { fittingFields } from '#/lib/shapes';
import { formFields, formStore, nextFilling } from './formStores';
import { castFields, plotFileFields, toPlotFileFields, userRoleFields } from './sharedFields';
import type { CreateState } from './useCreateStore';

/** The work on the cover is not here, but in the creation store of the scene "story_image". */
const fields = {
  story_id: '',
  title: '',
  summary: '',
  opening_remarks: '',
  /** The background. */
  development_detail: '',
  show_development_detail: false,
  ...userRoleFields,
  ...castFields,
  character_count: 0,
  /** Storage keys of the stored story. */
  image: '',
  face: '',
  /** "true" or "false"; empty until it is chosen. */
  is_public: '',
  tag_ids: [] as string[],
  nsfw: false,
  ...plotFileFields,
  is_plot_file_uploading: false,
  ...formFields,
};

/** What a record says about the form; its cast is told by the story's detail. */
export const fieldsOfStory = (story: OwnStory): Partial<typeof fields> => ({
  ...fittingFields(story, fields),
  is_public: String(!!story.is_public),
  ...toPlotFileFields(story.plot_file),
});

/** The same, about its cover. */
export const fieldsOfCover = (story: OwnStory): Partial<CreateState> => ({
  image: story.image_url,
  imageKey: story.image ?? '',
  gifImage: story.animated_image_url ?? '',
  gifImageKey: story.animated_image ?? '',
});

const blank = () => ({ ...fields, ...nextFilling() });

const makeState = (set: (change: Partial<typeof fields>) => void) => ({
  ...blank(),
  ...fieldSetters(fields, set),
  initStoryState: () => set(blank()),
});

export type StoryState = ReturnType<typeof makeState>;
export type StoryStore = StoreApi<StoryState>;

export const getStoryStore = (isEdit: boolean): StoryStore =>
  formStore(isEdit, 'story', () => createStore<StoryState>()(makeState));

/** As components call it. It subscribes to nothing: read with `useStore(store, selector)`. */
export const useStoryStore = getStoryStore;
