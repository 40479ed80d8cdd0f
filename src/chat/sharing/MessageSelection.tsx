import { useEffect, useState } from 'react';
import { GenerateDramaDrawer } from '#/chat/reels/GenerateDramaDrawer';
import { checkOngoingTask, generateDrama } from '#/chat/reels/generateDrama';
import { getMessagesFromIds } from '#/chatdata/state/getMessagesFromIds';
import { endSelection } from '#/chatdata/state/selection';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useLinger } from '#/lib/useLinger';
import { useModule } from '#/lib/useModule';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { MessageSelectDrawer, StartFromMessageDrawer } from './selectionBars';

const loadSheet = () => import('./ShareChatMessage');

/** What is done with ticked messages: they are shared, become a reel, or begin a new chat. */
export function MessageSelection({ chatKey }: { chatKey: string }) {
  const selecting = useChatStore((state) => state.isSelectionMode && state.selectionType);
  const isShareBarOpen = useChatModalStore((state) => state.isShareMsgDrawerOpen);
  /** Each opening is a sheet of its own: nothing of an earlier one can reach it. */
  const [opening, setOpening] = useState({ number: 0, ids: [] as string[], isOpen: false });
  const isSharing = opening.isOpen && selecting === 'share' && !isShareBarOpen;
  const isSheetDrawn = useLinger(isSharing, 300);
  const sheet = useModule(selecting === 'share', loadSheet);
  useEffect(() => void checkOngoingTask(chatKey), [chatKey]);

  function share() {
    setOpening({
      number: opening.number + 1,
      ids: [...useChatStore.getState().selectedMessages],
      isOpen: true,
    });
    useChatModalStore.getState().setIsShareMsgDrawerOpen(false);
  }

  function closeSheet() {
    setOpening({ ...opening, isOpen: false });
    endSelection();
  }

  function generate() {
    const messages = getMessagesFromIds(chatKey, useChatStore.getState().selectedMessages);
    if (messages.length > 0) void generateDrama(chatKey, messages);
    endSelection();
  }

  function startFrom(id: string) {
    useChatModalStore.getState().openSaveAndRestartModal(id);
    endSelection();
  }

  return (
    <>
      {isShareBarOpen && <MessageSelectDrawer onShare={share} />}
      {selecting === 'generate' && <GenerateDramaDrawer onGenerate={generate} />}
      {selecting === 'startmsg' && <StartFromMessageDrawer onClick={startFrom} />}
      {isSheetDrawn && sheet && (
        <sheet.ShareChatMessage
          key={opening.number}
          visible={isSharing}
          chatKey={chatKey}
          ids={opening.ids}
          onClose={closeSheet}
        />
      )}
    </>
  );
}
