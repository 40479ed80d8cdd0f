import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { getBubbleSize } from '#/chat/media/ChatMediaItemsView';
import { MediaVideoPreviewContent } from '#/chat/media/MediaContent';
import { replaceCharIntroductionPlaceHolders } from '#/chat/text/replaceCharIntroductionPlaceHolders';
import { bubbleLook } from '#/chat/view/rows/Bubble';
import { MessageRenderer } from '#/chat/view/words/MessageRenderer';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getDisplayMediaUrl, isChatMediaMessage } from '#/chatdata/state/messageKinds';
import type { ChatMessage } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { CapturedPicture } from '#/platform/pictures/CapturedPicture';
import { hexToRgba } from '#/ui/theme/colorMath';
import { colors } from '#/ui/theme/colors';

const ON_DARK = { textNormalColor: 'rgba(255, 255, 255, 0.8)', textHighlightColor: 'white' };

/** One message on a share card. */
export function AppChatMessageShare({ chatKey, row }: { chatKey: string; row: ChatMessage }) {
  const { language } = useTranslation();
  const { width } = useAppWindow();
  const { nickname, imgPrimaryColor, is_translated } = useStore(getChatPreloadCache(chatKey));
  if (row.type !== 'message' || !['user', 'character', 'story'].includes(row.sender_type ?? '')) return null;

  if (isChatMediaMessage(row)) {
    const url = getDisplayMediaUrl(row);
    return (
      <View style={[styles.media, getBubbleSize(width, 0.5)]}>
        {row.content_type === 'video' ? (
          <MediaVideoPreviewContent url={url} />
        ) : (
          <CapturedPicture source={transformImage(url)} style={StyleSheet.absoluteFill} />
        )}
      </View>
    );
  }

  const isOwn = row.sender_type === 'user';
  const color = imgPrimaryColor ? hexToRgba(imgPrimaryColor, 0.9) : colors.scrimDense;
  const look = isOwn
    ? bubbleLook('user', 'rgba(255, 255, 255, 0.9)', '80%')
    : bubbleLook('character', color, '80%');
  return (
    <View style={[look, styles.text, isOwn && styles.own]}>
      <MessageRenderer
        text={replaceCharIntroductionPlaceHolders(
          row.content,
          nickname ?? '',
          is_translated ? language : 'en',
        )}
        {...(!isOwn && ON_DARK)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  media: { borderRadius: 10, overflow: 'hidden' },
  text: { minHeight: 40, alignSelf: 'flex-start', justifyContent: 'center' },
  own: { alignSelf: 'flex-end' },
});
