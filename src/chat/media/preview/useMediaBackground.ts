import { type ChatShareMedia, trackMediaAction } from '#/chat/media/mediaItems';
import { useChatBackground } from '#/chat/settings/background/useChatBackground';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { i18n } from '#/i18n/i18n';
import { logFailure } from '#/net/logFailure';
import { showToast } from '#/ui/toasts/showToast';
import { useBusyAction } from './useBusyAction';

/** Puts a picture behind its chat, or takes it away there. */
export function useMediaBackground(chatKey: string, media: ChatShareMedia | undefined) {
  const { standsOn, setBackgroundPaper } = useChatBackground({ characterId: chatKey });
  const isSet = !!media && standsOn(media.material_id, media.url);

  const action = useBusyAction(async () => {
    if (!media) return;
    if (!isSet) useChatStore.getState().setShowRatingModalAfterLike(true);
    trackMediaAction(media, 'set_as_background');
    await (isSet
      ? setBackgroundPaper('default')
      : setBackgroundPaper('moment', media.material_id, media.url)
    ).then(
      () =>
        showToast({
          type: 'success',
          text2: i18n.t(isSet ? 'Reset background' : 'Set as background'),
          topOffset: 200,
        }),
      (error) => {
        logFailure('Set background failed:', error);
        showToast({ type: 'error', text2: i18n.t('Set background failed'), topOffset: 200 });
      },
    );
  });
  return { isSet, ...action };
}
