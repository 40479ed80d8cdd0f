import '#/chat/richtext/page/styles/chat.css';
import { ChatDomHeader } from '#/chat/richtext/page/chat/ChatDomHeader';
import { MessageGap, MessageRow, TaglineRow } from '#/chat/richtext/page/chat/ChatDomMessage';
import { ChatFrame } from '#/chat/richtext/page/chat/ChatFrame';
import { showPage } from '#/chat/richtext/page/showPage';
import type { PreviewData } from '#/chat/richtext/protocol';

/** The beginning of a chat, as those who open it will see it. */
function Preview(preview: PreviewData) {
  const { characterName, characterFaceUrl, userName } = preview;
  return (
    <ChatFrame {...preview} backgroundImageUrl={preview.characterImageUrl}>
      <ChatDomHeader characterName={characterName} characterFaceUrl={characterFaceUrl} />
      <div className="chat-list-container" id="wexly-chat-container">
        <div className="chat-list-content preview">
          <TaglineRow content={preview.tagline} characterName={characterName} userName={userName} />
          <MessageGap />
          <MessageRow
            content={preview.greeting}
            msgId="char-0"
            characterName={characterName}
            userName={userName}
          />
        </div>
      </div>
    </ChatFrame>
  );
}

showPage(Preview);
