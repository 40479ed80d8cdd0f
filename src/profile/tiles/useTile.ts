import { createContext, useContext } from 'react';
import { createStore, useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';

type Dialog = 'delete' | 'share' | 'notice';

/**
 * What is open or running in a grid, by the keys of its items. Tiles are used again for other items, and hold
 * nothing themselves: a menu or a dialog stays with its item wherever a reload puts that.
 */
interface TileState {
  menuOf?: string;
  dialog?: { of: string; kind: Dialog };
  busy: string[];
}

export const createTileState = () => createStore<TileState>(() => ({ busy: [] }));

export const TileStateContext = createContext(createTileState());

export function useTile(key: string) {
  const store = useContext(TileStateContext);
  const { getState, setState } = store;
  const state = useStore(
    store,
    useShallow(({ menuOf, dialog, busy }) => ({
      isMenuOpen: menuOf === key,
      dialog: dialog?.of === key ? dialog.kind : undefined,
      isBusy: busy.includes(key),
    })),
  );

  return {
    ...state,
    openMenu: () => setState({ menuOf: key }),
    closeMenu: () => setState({ menuOf: undefined }),
    openDialog: (kind: Dialog) => setState({ dialog: { of: key, kind } }),
    closeDialog: () => {
      if (getState().dialog?.of === key) setState({ dialog: undefined });
    },
    /** Does nothing while something else runs for this item. */
    whileBusy: async (work: () => Promise<unknown>) => {
      if (getState().busy.includes(key)) return;
      setState(({ busy }) => ({ busy: [...busy, key] }));
      await work().finally(() => setState(({ busy }) => ({ busy: busy.filter((other) => other !== key) })));
    },
  };
}

export type Tile = ReturnType<typeof useTile>;
