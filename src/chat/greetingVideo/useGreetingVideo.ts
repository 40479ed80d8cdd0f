import { useEffect } from 'react';
import { useStore } from 'zustand';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import type { GreetingVideo } from '#/net/types';
import { loadGreetingVideoPlayer } from './GreetingVideoPortal';
import { preloadVideos } from './videoPlayerPool';

/** The video with which a character greets, loaded ahead with its player's code. Stories have none. */
export function useGreetingVideo(chatKey: string): GreetingVideo | undefined {
  const video = useStore(getChatPreloadCache(chatKey), ({ isStory, greetingVideo }) =>
    !isStory && greetingVideo?.video_url?.trim() ? greetingVideo : undefined,
  );
  const url = video?.video_url;
  useEffect(() => {
    if (!url) return;
    preloadVideos([url]);
    loadGreetingVideoPlayer().catch(() => {});
  }, [url]);
  return video;
}
