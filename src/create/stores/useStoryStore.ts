import { createStore, type StoreApi } from 'zustand';
import { fieldSetters } from '#/lib/fieldSetters';
import { formFields, formStore, nextFilling } from './formStores';
import { castFields, plotFileFields, userRoleFields } from './sharedFields';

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
  /** What the form of a stored story was filled with. */
  originData: undefined as object | undefined,
  /** The record of a stored story lacks it; the form fetches it. */
  lacksCast: false,
};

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
