import { type StoreApi, useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';

/** The named fields and actions of a store. No change of another one draws the reader again. */
export function useFields<State, Name extends keyof State>(store: StoreApi<State>, ...names: Name[]) {
  const pick = (state: State) => Object.fromEntries(names.map((name) => [name, state[name]]));
  return useStore(store, useShallow(pick)) as Pick<State, Name>;
}
