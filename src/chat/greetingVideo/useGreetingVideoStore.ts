import { create } from 'zustand';
import { clearWithUser } from '#/stores/userData';

const closed = { visible: false, videoUrl: '', coverUrl: '' };

interface Actions {
  showVideo: (videoUrl: string, coverUrl?: string) => void;
  hideVideo: () => void;
}

/** The greeting that plays over the whole app. */
export const useGreetingVideoStore = create<typeof closed & Actions>()((set) => ({
  ...closed,
  showVideo: (videoUrl, coverUrl = '') => set({ visible: true, videoUrl, coverUrl }),
  hideVideo: () => set(closed),
}));

clearWithUser(() => useGreetingVideoStore.setState(closed));
