import { Image } from 'expo-image';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect } from 'react';
import { View } from 'react-native';
import type { ChatMessage } from '#/chat/api/types';
import { getMsgCache } from '#/chat/state/getMsgCache';
import { transformImage } from '#/media/transformImage';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { Pager } from './Pager';

interface Props {
  chatKey: string;
  id: string;
  row: ChatMessage;
  isInView: boolean;
  color: string;
}

/** The pictures or videos that came with a reply, one at a time. */
export function MediaItems({ chatKey, id, row, isInView, color }: Props) {
  const items = row.mediaItems ?? [];
  const index = row.currentMediaIndex ?? items.length - 1;
  const item = items[index];
  const show = (next: number) => getMsgCache(chatKey).getState().setCurrentMediaIndex(id, next);

  return (
    <>
      <View style={styles.frame}>
        {!item?.url || item.loading ? (
          <Loading size={32} />
        ) : row.content_type === 'video' ? (
          <Video url={item.url} isInView={isInView} />
        ) : (
          <Image source={transformImage(item.url)} style={styles.media} transition={200} />
        )}
      </View>
      {items.length > 1 && (
        <Pager
          index={index}
          count={items.length}
          onPrevious={() => show(index - 1)}
          onNext={() => show(index + 1)}
          color={color}
        />
      )}
    </>
  );
}

/** Plays without sound while it can be seen. */
function Video({ url, isInView }: { url: string; isInView: boolean }) {
  const player = useVideoPlayer(url, (created) => {
    created.muted = true;
  });
  useEffect(() => {
    if (isInView) player.play();
    else player.pause();
  }, [player, isInView]);
  return <VideoView player={player} style={styles.media} contentFit="cover" />;
}

const styles = ScaledSheet.create({
  frame: {
    width: 200,
    height: 267,
    borderRadius: 6,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.shade,
  },
  media: { width: '100%', height: '100%' },
});
