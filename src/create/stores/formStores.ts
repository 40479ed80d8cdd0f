import type { StoreApi } from 'zustand';
import { wasAnswered } from '#/net/apiResponse';
import { clearWithUser } from '#/stores/userData';
import { nextFilling, watchFilling } from './filling';

/** What every form's store has. */
export const formFields = {
  isSaving: false,
  /** It was saved, or may have been, since it was filled. */
  wasSent: false,
};

type FormStore = StoreApi<typeof formFields & { filling: number }>;

const stores = new Map<string, FormStore>();
let edited = '';

clearWithUser(() => {
  for (const store of stores.values()) store.setState({ ...store.getInitialState(), ...nextFilling() });
});

/**
 * Forms outlive their pages. Each stored character or story that is edited has its own, so that a save which still
 * waits for a file keeps its words while another one is opened.
 */
export function formStore<Store extends FormStore>(isEdit: boolean, name: string, make: () => Store): Store {
  const key = `${name} ${isEdit && edited}`;
  const store = (stores.get(key) as Store | undefined) ?? make();
  stores.set(key, store);
  return store;
}

/** Turns the forms that edit to one stored character or story. */
export function beginEdit(id: string): void {
  edited = `of ${id}`;
}

/** The store knows that it is saved: whoever leaves the form and comes back finds it busy, and can't save it twice. */
export async function whileSaving<Outcome>(
  store: Pick<FormStore, 'getState'> & { setState: (change: Partial<typeof formFields>) => void },
  save: (isSame: () => boolean) => Promise<Outcome>,
): Promise<Outcome | undefined> {
  const isSame = watchFilling(store);
  let { isSaving, wasSent } = store.getState();
  if (isSaving) return undefined;
  store.setState({ isSaving: true });
  try {
    const outcome = await save(isSame);
    wasSent ||= !!outcome;
    return outcome;
  } catch (error) {
    wasSent ||= !wasAnswered(error);
    throw error;
  } finally {
    if (isSame()) store.setState({ isSaving: false, wasSent });
  }
}
