import type { formFields } from '#/create/stores/formStores';
import type { castFields, userRoleFields } from '#/create/stores/sharedFields';
import { getCreateStore } from '#/create/stores/useCreateStore';
import { getStoryStore } from '#/create/stores/useStoryStore';
import type { CreateScene } from '#/create/types';

type Fields = typeof castFields & typeof userRoleFields & typeof formFields;

interface CastStore {
  getState: () => Fields;
  setState: (change: Partial<Fields>) => void;
}

/** Where cast and user role are kept: a character's form names its scene, a story's names none. */
export const getCastStore = (isEdit: boolean, from?: CreateScene): CastStore =>
  from ? getCreateStore(isEdit, from) : getStoryStore(isEdit);
