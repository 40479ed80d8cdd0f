import { createContext, type Provider, useContext, useState, useSyncExternalStore } from 'react';

interface Viewable {
  key?: string;
  isViewable: boolean;
}

/** The rows on screen. The list around them is not drawn again when they change, only who asks for one is. */
class VisibleItems {
  private keys = new Set<string>();
  private listeners = new Set<() => void>();

  subscribe = (changed: () => void): (() => void) => {
    this.listeners.add(changed);
    return () => this.listeners.delete(changed);
  };

  has = (key: string): boolean => this.keys.has(key);

  set(items: Viewable[]): void {
    this.keys = new Set(items.flatMap(({ key, isViewable }) => (key && isViewable ? [key] : [])));
    for (const changed of this.listeners) changed();
  }
}

/** Outside of a list that tells them, everything counts as seen. */
const VisibleItemsContext = createContext<VisibleItems | null>(null);

/** At least one per cent of it, however shortly. */
const viewabilityConfig = { id: 'visible', itemVisiblePercentThreshold: 1, minimumViewTime: 0 };

interface VisibleItemsTracking {
  /** These two go to the list, which wants the same ones for as long as it lives. */
  onViewableItemsChanged: (report: { viewableItems: Viewable[] }) => void;
  viewabilityConfig: typeof viewabilityConfig;
  contextValue: VisibleItems;
  /** Goes around the list, with the value. */
  Provider: Provider<VisibleItems | null>;
}

/** Lets a list tell the covers inside it which of them are on screen. */
export function useVisibleItemsTracking(): VisibleItemsTracking {
  const [tracking] = useState(() => {
    const contextValue = new VisibleItems();
    return {
      onViewableItemsChanged: ({ viewableItems }: { viewableItems: Viewable[] }) =>
        contextValue.set(viewableItems),
      viewabilityConfig,
      contextValue,
      Provider: VisibleItemsContext.Provider,
    };
  });
  return tracking;
}

const subscribeToNothing = () => () => {};

export function useIsItemVisible(key: string | undefined): boolean {
  const items = useContext(VisibleItemsContext);
  return useSyncExternalStore(items?.subscribe ?? subscribeToNothing, () => !items || !key || items.has(key));
}
