import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { stopClip } from '#/voice/playback';

/** Only one clip plays at a time. */
let stopWatching = () => {};

/**
 * What is gone from the chat falls silent, and so does what reads otherwise now. Its row can't see to that: lists drop
 * those that are out of sight, and the clip goes on.
 */
export function silenceWhenGone(chatKey: string, clipId: string, isThere: () => boolean): void {
  stopWatching();
  const check = () => void (isThere() || stopClip(clipId));
  // A greeting belongs to the profile.
  const stops = [getMsgCache(chatKey).subscribe(check), getChatPreloadCache(chatKey).subscribe(check)];
  stopWatching = () => {
    for (const stop of stops) stop();
  };
}
