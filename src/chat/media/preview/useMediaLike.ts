import { useEffect } from 'react';
import { useStore } from 'zustand';
import { type ChatShareMedia, trackMediaAction } from '#/chat/media/mediaItems';
import { NO_FEEDBACK, sendFeedback } from '#/chat/view/controls/rateReply';
import { callsOf } from '#/chatdata/callsOf';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { type Chat, MsgFeedbackType } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { logFailure } from '#/net/logFailure';
import { showToast } from '#/ui/toasts/showToast';
import { useBusyAction } from './useBusyAction';

/** The like of a picture or video, which goes by the item's own number. It shows once the service has it. */
export function useMediaLike(
  { chatKey, isStory }: Chat,
  sequence: string,
  media: ChatShareMedia | undefined,
) {
  const store = getMsgCache(chatKey);
  const isVideo = media?.content_type === 'video';
  const flag = isVideo ? 'like_video' : 'like_image';
  const isLiked = useStore(store, ({ feedbacks }) => !!feedbacks[sequence]?.[flag]);

  useEffect(() => {
    if (!sequence) return;
    const known = store.getState().feedbacks[sequence];
    callsOf({ chatKey, isStory })
      .getFeedback(Number(sequence))
      .then(
        (flags) => {
          const { feedbacks, setMessageFeedbackStatus } = store.getState();
          // A like that was given meanwhile is newer than this answer.
          if (flags && feedbacks[sequence] === known) setMessageFeedbackStatus(sequence, flags);
        },
        (error) => logFailure('Fetch media feedback failed:', error),
      );
  }, [store, chatKey, isStory, sequence]);

  const action = useBusyAction(async () => {
    if (!media) return;
    useChatStore.getState().setShowRatingModalAfterLike(true);
    trackMediaAction(media, 'like');
    const type = isVideo ? MsgFeedbackType.LikeVideo : MsgFeedbackType.LikeImage;
    await sendFeedback({ chatKey, isStory }, Number(sequence), type, !isLiked).then(
      () => {
        const { feedbacks, setMessageFeedbackStatus } = store.getState();
        setMessageFeedbackStatus(sequence, { ...(feedbacks[sequence] ?? NO_FEEDBACK), [flag]: !isLiked });
      },
      (error) => {
        logFailure(isVideo ? 'Like video failed' : 'Like image failed', error);
        showToast({ type: 'error', text2: i18n.t('Failed to like, please try again'), topOffset: 200 });
      },
    );
  });
  return { isLiked, ...action };
}
