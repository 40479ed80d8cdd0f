import { Image } from 'expo-image';
import { createVideoPlayer, type VideoThumbnail } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';

export interface VideoStillProps {
  uri: string;
  contentFit: 'cover' | 'contain';
  onLoad?: () => void;
  onError?: () => void;
}

/** The player lives only as long as this takes: a phone has few decoders. */
async function firstFrame(uri: string): Promise<VideoThumbnail | undefined> {
  const player = createVideoPlayer(null);
  try {
    await player.replaceAsync(uri);
    return (await player.generateThumbnailsAsync([0]))[0];
  } finally {
    player.release();
  }
}

/** The first frame of a video, filling its parent. */
export function VideoStill({ uri, contentFit, onLoad, onError }: VideoStillProps) {
  const [frame, setFrame] = useState<VideoThumbnail>();
  const settled = useEffectEvent((still?: VideoThumbnail) => {
    setFrame(still);
    (still ? onLoad : onError)?.();
  });

  useEffect(() => {
    let isShown = true;
    firstFrame(uri)
      .catch((error) => void console.warn('Failed to generate thumbnail:', error))
      .then((still) => isShown && settled(still));
    return () => {
      isShown = false;
    };
  }, [uri]);

  return <Image source={frame} contentFit={contentFit} style={StyleSheet.absoluteFill} />;
}
