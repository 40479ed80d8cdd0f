import { createContext, type Provider, useContext, useState } from 'react';

interface Viewable {
  key?: string;
  isViewable: boolean;
}

/** Keys of the rows on screen. Outside of a list that tells them, everything counts as seen. */
const VisibleItems = createContext<ReadonlySet<string> | null>(null);

/** At least one per cent of it, however shortly. */
const viewabilityConfig = { itemVisiblePercentThreshold: 1, minimumViewTime: 0 };

interface VisibleItemsTracking {
  /** These two go to the list, which wants the same ones for as long as it lives. */
  onViewableItemsChanged: (report: { viewableItems: Viewable[] }) => void;
  viewabilityConfig: typeof viewabilityConfig;
  contextValue: ReadonlySet<string>;
  /** Goes around the list, with the value. */
  Provider: Provider<ReadonlySet<string> | null>;
}

/** Lets a list tell the covers inside it which of them are on screen. */
export function useVisibleItemsTracking(): VisibleItemsTracking {
  const [contextValue, setKeys] = useState<ReadonlySet<string>>(new Set());
  const [onViewableItemsChanged] = useState(() => ({ viewableItems }: { viewableItems: Viewable[] }) => {
    setKeys(new Set(viewableItems.flatMap(({ key, isViewable }) => (key && isViewable ? [key] : []))));
  });
  return { onViewableItemsChanged, viewabilityConfig, contextValue, Provider: VisibleItems.Provider };
}

export function useIsItemVisible(key: string | undefined): boolean {
  const keys = useContext(VisibleItems);
  return !keys || !key || keys.has(key);
}
