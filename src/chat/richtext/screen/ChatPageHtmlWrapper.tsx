import { useEffect } from 'react';
import { AllChatModal } from '#/chat/dialogs/AllChatModal';
import { AppChatModal } from '#/chat/dialogs/AppChatModal';
import { ChatDrawer } from '#/chat/dialogs/ChatDrawer';
import { useRounds } from '#/chat/page/useChatReports';
import { useSharedState } from '#/chat/page/useSharedState';
import { useChatKey } from '#/chatdata/state/useChatKey';
import { useChatListRefreshOnLeave } from '#/chatlist/useChatListRefreshOnLeave';
import { FirstChatPrompts } from '#/onboarding/FirstChatPrompts';
import { OverlayHost } from '#/ui/overlays/Overlay';
import { AppBackground } from '#/ui/theme/AppBackground';
import { ChatPageHtmlContent, loadChatPage } from './ChatPageHtmlContent';
import { ChatWaiting } from './ChatWaiting';
import { useCharacterRecord } from './useCharacterRecord';

/** The chat with a character that is written in HTML. */
export function ChatPageHtmlWrapper() {
  const characterId = useChatKey();
  const { record, failure, retry } = useCharacterRecord(characterId);
  useRounds();
  useChatListRefreshOnLeave();
  useSharedState(characterId, true);
  // The page comes while the character does.
  useEffect(() => void loadChatPage().catch(() => {}), []);

  if (!record) return <ChatWaiting failure={failure} retry={retry} />;
  return (
    <AppBackground safeArea={false}>
      <ChatPageHtmlContent characterId={characterId} record={record} />
      <ChatDrawer />
      <AppChatModal />
      <AllChatModal />
      <FirstChatPrompts />
      <OverlayHost name="ProfileSetupModal" />
      <OverlayHost name="InvitationCodeModal" />
    </AppBackground>
  );
}
