import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { mergeFitting } from '#/lib/shapes';
import { secureDeviceStorage } from '#/platform/storage/deviceStorage';

interface RatingState {
  /** Epoch milliseconds of the last answer to the prompt, closing it included. */
  lastShowRatingModalTime: number;
  lastRatingAction: 'good' | 'bad' | 'close' | null;
  hasShownPromoRating: boolean;
}

interface RatingActions {
  setLastShowRatingModalTime: (time: number) => void;
  setLastRatingAction: (action: RatingState['lastRatingAction']) => void;
  setHasShownPromoRating: (shown: boolean) => void;
}

let isRead = false;
let markRead: () => void;

/** Settles when secure storage has answered; until then the store holds its initial values. */
export const ratingStoreRead = new Promise<void>((resolve) => {
  markRead = () => {
    isRead = true;
    resolve();
  };
});

/** What the rate-the-app prompt remembers. */
export const useRatingStore = create<RatingState & RatingActions>()(
  persist(
    (set) => {
      // A change before the first read would write the initial values over what is stored.
      const change = (fields: Partial<RatingState>) => {
        if (isRead) set(fields);
        else ratingStoreRead.then(() => set(fields));
      };
      return {
        lastShowRatingModalTime: 0,
        lastRatingAction: null,
        hasShownPromoRating: false,
        setLastShowRatingModalTime: (lastShowRatingModalTime) => change({ lastShowRatingModalTime }),
        setLastRatingAction: (lastRatingAction) => change({ lastRatingAction }),
        setHasShownPromoRating: (hasShownPromoRating) => change({ hasShownPromoRating }),
      };
    },
    {
      name: 'rating-storage',
      storage: secureDeviceStorage,
      merge: mergeFitting,
      // Called after a failed read too.
      onRehydrateStorage: () => () => markRead(),
    },
  ),
);
