import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { sendEvent } from '#/analytics/sendEvent';
import { Pager } from '#/chat/view/controls/Pager';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import type { ChatMessage, MediaItem } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { measureInAppWindow, useAppWindow, type WindowSize } from '#/platform/drawing/appWindow';
import { colors } from '#/ui/theme/colors';
import { getOpenMedia } from './getOpenMedia';
import { LoadingCover } from './LoadingCover';
import { MediaImageContent, MediaVideoContent } from './MediaContent';
import { currentIndexOf, isPolaroid, isReady, kindOf } from './mediaItems';

interface Props {
  chatKey: string;
  id: string;
  row: ChatMessage;
  /** A video may play. */
  isInView: boolean;
  enablePreview: boolean;
  onLongPress?: () => void;
}

interface Load {
  url?: string;
  state: 'loaded' | 'failed';
}

/** What has been on screen comes from a cache when its row is scrolled to again: it needs no cover then. */
const seen = new WeakSet<MediaItem>();

/** Upright, whatever the shape of what it shows. */
export function getBubbleSize(windowWidth: number, share = 140 / 375): WindowSize {
  const width = Math.floor(windowWidth * share + 1e-6);
  return { width, height: Math.floor((width * 16) / 9) };
}

/** The pictures or videos that came with a reply, one at a time. */
export function ChatMediaItemsView({ chatKey, id, row, isInView, enablePreview, onLongPress }: Props) {
  const { t } = useTranslation();
  const size = getBubbleSize(useAppWindow().width);
  const card = useRef<View>(null);
  const isCovered = useStore(getOpenMedia(chatKey), ({ previewed }) => !!previewed);

  const count = row.mediaItems?.length ?? 0;
  const index = currentIndexOf(row);
  const item = row.mediaItems?.[index];
  const url = item?.url;
  const isVideo = kindOf(row) === 'video';
  const [load, setLoad] = useState<Load | undefined>(() =>
    item && seen.has(item) ? { url, state: 'loaded' } : undefined,
  );
  const loading = {
    onLoaded() {
      if (item) seen.add(item);
      setLoad({ url, state: 'loaded' });
    },
    onError: () => setLoad({ url, state: 'failed' }),
  };
  const show = (next: number) => getMsgCache(chatKey).getState().setCurrentMediaIndex(id, next);

  function preview() {
    if (!enablePreview || !url) return;
    sendEvent(isVideo ? 'chat_video_zoom_up' : 'chat_image_zoom_up');
    Keyboard.dismiss();
    measureInAppWindow(card.current, (frame) => getOpenMedia(chatKey).setState({ previewed: { id, frame } }));
  }

  return (
    <View ref={card} collapsable={false} style={[styles.card, size]}>
      <Pressable
        role="button"
        aria-label={t(isVideo ? 'Video' : 'Image')}
        onPress={preview}
        onLongPress={onLongPress}
        style={StyleSheet.absoluteFill}
      />
      {url && isVideo ? <MediaVideoContent url={url} isInView={isInView && !isCovered} {...loading} /> : null}
      {url && !isVideo ? <MediaImageContent key={url} url={url} {...loading} /> : null}
      <LoadingCover
        state={isReady(item) && load && load.url === url ? load.state : 'loading'}
        isPolaroid={!isVideo && isPolaroid(item)}
      />
      {count > 1 && (
        <LinearGradient colors={['transparent', colors.shade]} style={styles.pager}>
          <Pager
            index={index}
            count={count}
            onPrevious={() => show(index - 1)}
            onNext={() => show(index + 1)}
            color={colors.text}
            isOnPicture
          />
        </LinearGradient>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 10, overflow: 'hidden', backgroundColor: 'rgba(0, 0, 0, 0.06)' },
  pager: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 32,
    paddingLeft: 12,
    justifyContent: 'center',
  },
});
