import type { StoreApi } from 'zustand';
import { clearWithUser } from '#/stores/userData';

/** What every form's store has. */
export const formFields = {
  /** A store is reset after a save, and filled by an edit or a draft. Each time it gets another number. */
  filling: 0,
  isSaving: false,
  /** Somebody has pressed its save since it was filled. */
  wasSent: false,
};

type FormStore = StoreApi<typeof formFields>;

let fillings = 0;

export const nextFilling = () => ({ filling: ++fillings });

/** Gives what tells whether the store still holds what it holds now: an answer may come too late for that. */
export function watchFilling(store: Pick<FormStore, 'getState'>): () => boolean {
  const { filling } = store.getState();
  return () => store.getState().filling === filling;
}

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

/**
 * The store knows that it is being saved: whoever leaves the form and comes back finds it busy, and a second save gives
 * nothing.
 */
export async function whileSaving<Outcome>(
  store: Pick<FormStore, 'getState'> & { setState: (change: Partial<typeof formFields>) => void },
  save: (isSame: () => boolean) => Promise<Outcome>,
): Promise<Outcome | undefined> {
  const isSame = watchFilling(store);
  if (store.getState().isSaving) return undefined;
  store.setState({ isSaving: true, wasSent: true });
  try {
    return await save(isSame);
  } finally {
    if (isSame()) store.setState({ isSaving: false });
  }
}
