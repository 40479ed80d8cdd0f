import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { ChatVideoPlayer } from '#/chat/view/ChatVideoPlayer';
import type { LatestMedia } from '#/chatdata/state/getChatPreloadCache';
import { transformImage } from '#/media/transformImage';

interface Props extends Pick<LatestMedia, 'latestMediaType' | 'latestMediaUrl' | 'cachedVideoUri'> {
  videoSoundEnabled: boolean;
  shouldMuteChatVideo?: boolean;
}

/** Fills its parent with the picture or video that was made last in a chat. */
export function ChatBackgroundMedia({
  latestMediaType,
  latestMediaUrl,
  cachedVideoUri,
  videoSoundEnabled,
  shouldMuteChatVideo = false,
}: Props) {
  if (!latestMediaUrl) return null;
  if (latestMediaType !== 'video') {
    return <Image source={transformImage(latestMediaUrl)} priority="high" style={StyleSheet.absoluteFill} />;
  }
  const source = cachedVideoUri || latestMediaUrl;
  return (
    <ChatVideoPlayer
      key={source}
      isInView
      videoSource={source}
      videoSoundEnabled={videoSoundEnabled && !shouldMuteChatVideo}
    />
  );
}
