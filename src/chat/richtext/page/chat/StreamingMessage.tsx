import type { ReactNode } from 'react';
import { MessageContentRenderer, type Names } from '#/chat/richtext/page/content/MessageContentRenderer';
import { preprocessContent } from '#/chat/richtext/page/content/parseMessageContent';
import { cleanPendingText, parseStreamingContent } from '#/chat/richtext/page/content/parseStreamingContent';

/** A growing reply: what is complete as it will look, the rest as plain words. */
export function StreamingMessage({
  content,
  characterId,
  ...names
}: Names & { content: string; characterId: string }) {
  const { renderableContent, pendingText } = parseStreamingContent(content);
  const tail = cleanPendingText(preprocessContent(pendingText, names.characterName, names.userName));
  return (
    <ReplyRow className="streaming-message">
      <MessageContentRenderer content={renderableContent} msgId={`streaming-${characterId}`} {...names} />
      {(tail || !renderableContent) && (
        <div className="streaming-pending">
          {tail}
          <span className="typing-cursor" />
        </div>
      )}
      <LoadingDots />
    </ReplyRow>
  );
}

export const WaitingBubble = () => (
  <ReplyRow>
    <div className="char-message-bubble waiting-for-stream" id="wexly-char-message-bubble">
      <LoadingDots />
    </div>
  </ReplyRow>
);

const ReplyRow = ({ className = '', children }: { className?: string; children: ReactNode }) => (
  <div className="message-row character">
    <div className="message-inner-row">
      <div className={`message-full-container char-msg-content ${className}`} id="wexly-char-msg-content">
        {children}
      </div>
    </div>
  </div>
);

const LoadingDots = () => (
  <div className="loading-dots">
    <div className="loading-dot" />
    <div className="loading-dot" />
    <div className="loading-dot" />
  </div>
);
