import { ChatDialog } from '#/chat/dialogs/ChatDialog';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { LiveStudioDrawer } from './LiveStudioDrawer';
import { type AutoMedia, type AutoMediaSwitch, useAutoMediaSwitch } from './useAutoMediaSwitch';

const questions = {
  image: {
    on: {
      title: i18nKey('Auto-Create Images'),
      text: i18nKey(
        'When Auto is enabled, an image will be automatically created with each message. You can turn off the Auto at any time. Each image costs 20 gems.',
      ),
    },
    off: {
      title: i18nKey('Turn off Auto-Create Images'),
      text: i18nKey(
        'When Auto is enabled, an image will be automatically created with each message. Each image costs 20 gems. Are you sure you want to turn it off?',
      ),
    },
  },
  video: {
    on: {
      title: i18nKey('Auto-Create Videos'),
      text: i18nKey(
        'When Auto is enabled, a video will be automatically created with each message. You can turn off the Auto at any time. Each video costs 100 gems.',
      ),
    },
    off: {
      title: i18nKey('Turn off Auto-Create Videos'),
      text: i18nKey(
        'When Auto is enabled, a video will be automatically created with each message. Each video costs 100 gems. Are you sure you want to turn it off?',
      ),
    },
  },
};

const close = () => useChatModalStore.getState().setLiveStudioModalOpen(false);

/** Has a picture or a video made with every reply, in all chats. Its questions outlive its drawer. */
export function LiveStudioModal({
  characterId,
  primaryColor,
}: {
  characterId: string;
  primaryColor: string;
}) {
  const isOpen = useChatModalStore((state) => state.liveStudioModalOpen);
  const images = useAutoMediaSwitch('image', close);
  const videos = useAutoMediaSwitch('video', close);
  return (
    <>
      {isOpen && (
        <LiveStudioDrawer characterId={characterId} images={images} videos={videos} onClose={close} />
      )}
      <Question kind="image" control={images} color={primaryColor} />
      <Question kind="video" control={videos} color={primaryColor} />
    </>
  );
}

function Question({ kind, control, color }: { kind: AutoMedia; control: AutoMediaSwitch; color: string }) {
  const { t } = useTranslation();
  const { question, confirm, dismiss } = control;
  if (!question) return null;
  const { title, text } = questions[kind][question];
  return (
    <ChatDialog
      open
      primaryColor={color}
      title={title}
      content={t(text)}
      cancelBtnText={t('Not now')}
      okBtnText={t(question === 'on' ? 'Turn On' : 'Turn Off')}
      onConfirm={confirm}
      onCancel={dismiss}
      onClose={question === 'on' ? dismiss : undefined}
    />
  );
}
