import type { VideoStillProps } from './VideoStill';

/** A browser makes no thumbnails: the still is a video that never starts. */
export function VideoStill({ uri, contentFit, onLoad, onError }: VideoStillProps) {
  return (
    <video
      src={uri}
      muted
      playsInline
      preload="auto"
      onLoadedData={onLoad}
      onError={onError}
      style={{
        position: 'absolute',
        width: '100%',
        height: '100%',
        objectFit: contentFit,
        pointerEvents: 'none',
      }}
    />
  );
}
