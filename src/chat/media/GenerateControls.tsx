import ImagePlus from 'lucide-react-native/icons/image-plus';
import Video from 'lucide-react-native/icons/video';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { Control } from '#/chat/view/controls/Control';
import { isSingleChat } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import type { ChatMessage } from '#/chatdata/types';
import { i18nKey } from '#/i18n/i18nKey';
import { generateMedia } from './generateMedia';

/** Under the newest reply of a single character: a picture or a video of it. */
export function GenerateControls({ chatKey, row }: { chatKey: string; row: ChatMessage }) {
  const { isOffered, isMakingImage, isMakingVideo } = useStore(
    getChatPreloadCache(chatKey),
    useShallow((state) => ({
      isOffered: isSingleChat(state),
      isMakingImage: state.generateImageLoading,
      isMakingVideo: state.generateVideoLoading,
    })),
  );
  if (!isOffered) return null;
  return (
    <>
      <Control
        icon={ImagePlus}
        label={i18nKey('Generate image')}
        isBusy={isMakingImage}
        onPress={() => generateMedia('image', chatKey, row)}
      />
      <Control
        icon={Video}
        label={i18nKey('Generate video')}
        isBusy={isMakingVideo}
        onPress={() => generateMedia('video', chatKey, row)}
      />
    </>
  );
}
