import { createVideoPlayer, type VideoPlayer } from 'expo-video';
import { loadVideoAhead } from '#/platform/pictures/loadVideoAhead';

/** Silent players that load greetings ahead, so that a tap starts one at once. Each is made when it is needed. */

const POOL_SIZE = 8;

interface Slot {
  player: VideoPlayer;
  /** None while the slot is free. */
  videoUrl?: string;
  isReady?: boolean;
  stopListening?: () => void;
}

/** The least recently used comes first. */
let slots: Slot[] = [];

const holderOf = (url: string) => slots.find((slot) => slot.videoUrl === url);

function touch(slot: Slot): void {
  slots = [...slots.filter((other) => other !== slot), slot];
}

function free(slot: Slot): void {
  slot.stopListening?.();
  Object.assign(slot, { videoUrl: undefined, isReady: false, stopListening: undefined });
}

function preloadVideo(url: string): void {
  if (!/^https?:\/\//.test(url)) return void console.warn('A video to load ahead has no web address:', url);
  const slot: Slot =
    slots.find(({ videoUrl }) => !videoUrl) ??
    (slots.length < POOL_SIZE ? { player: createVideoPlayer(null) } : slots[0]!);
  free(slot);
  touch(slot);
  slot.videoUrl = url;
  slot.player.muted = true;
  slot.player.volume = 0;
  slot.stopListening = loadVideoAhead(slot.player, url, {
    onReady: () => {
      slot.isReady = true;
    },
    onError: () => free(slot),
  });
}

/** Those that are held already stay as they are. */
export function preloadVideos(urls: string[]): void {
  for (const url of urls) if (!holderOf(url)) preloadVideo(url);
}

/** The player that holds a video, ready or not. */
export function getPlayerForUrl(url: string): VideoPlayer | null {
  const slot = holderOf(url);
  if (slot) touch(slot);
  return slot?.player ?? null;
}

export const isVideoReady = (url: string): boolean => !!holderOf(url)?.isReady;
