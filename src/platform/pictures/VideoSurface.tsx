import { VideoView, type VideoViewProps } from 'expo-video';

/**
 * Where a player shows its pictures, without controls of its own. Android's usual surface follows neither round
 * corners nor a zoom, and lags behind a list that moves.
 */
export const VideoSurface = (props: VideoViewProps) => (
  <VideoView
    nativeControls={false}
    allowsPictureInPicture={false}
    playsInline
    surfaceType="textureView"
    {...props}
  />
);
