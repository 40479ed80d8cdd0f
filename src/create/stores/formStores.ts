import type { StoreApi } from 'zustand';
import { clearWithOwner } from '#/stores/userData';

/** What every form's store has. */
export const formFields = {
  /** A store is reset after a save, and filled by an edit or a draft. Each time it gets another number. */
  filling: 0,
  isSaving: false,
  /** Its save is under way, or has failed. */
  isUnsaved: false,
  /** Filled from a list, which may be old, and not yet from what the service says. */
  isUnread: false,
  /** What was stored in its fields when they were filled. What stands there by now and is another was typed. */
  stored: {} as object,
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

clearWithOwner(() => {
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
 * "Edit" fills the form anew, unless its save is still under way. After one that failed, perhaps when nobody was there
 * any more, the words are there once more.
 */
export function keepsWords(store: Pick<FormStore, 'getState' | 'setState'>): boolean {
  const { isSaving, isUnsaved } = store.getState();
  if (isUnsaved && !isSaving) store.setState({ isUnsaved: false, isUnread: true });
  return isUnsaved;
}

/** Fills a form anew with what is stored. */
export function fill<Form extends typeof formFields>(store: StoreApi<Form>, fields: Partial<Form>): void {
  const filled = { ...store.getInitialState(), ...nextFilling(), ...fields };
  store.setState({ ...filled, stored: filled, isUnread: true });
}

/** Takes over what is stored now, wherever nothing was typed. */
export function refill<Form extends typeof formFields>(store: StoreApi<Form>, newest: Partial<Form>): void {
  const form = store.getState();
  const before = form.stored as Partial<Form>;
  const isUntouched = (field: string) => form[field as keyof Form] === before[field as keyof Form];
  const untouched = Object.fromEntries(Object.entries(newest).filter(([field]) => isUntouched(field)));
  store.setState({ ...(untouched as Partial<Form>), stored: { ...before, ...newest }, isUnread: false });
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
  store.setState({ isSaving: true, isUnsaved: true });
  try {
    const outcome = await save(isSame);
    if (isSame()) store.setState({ isUnsaved: false, stored: store.getState() });
    return outcome;
  } finally {
    if (isSame()) store.setState({ isSaving: false });
  }
}
