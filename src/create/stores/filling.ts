import type { StoreApi } from 'zustand';

/**
 * A form's store outlives what it holds: it is reset after a save, and filled by an edit or a draft. Each time
 * its `filling` changes, so that an answer meant for the former content can be told and dropped.
 */

let fillings = 0;

export const nextFilling = () => ({ filling: ++fillings });

/** Gives a function that tells whether the store still holds what it holds now. */
export function watchFilling(store: Pick<StoreApi<{ filling: number }>, 'getState'>): () => boolean {
  const { filling } = store.getState();
  return () => store.getState().filling === filling;
}
