import type { Names } from '#/chat/richtext/page/content/MessageContentRenderer';
import { preprocessContent } from '#/chat/richtext/page/content/parseMessageContent';
import { cleanPendingText } from '#/chat/richtext/page/content/parseStreamingContent';

/** The end of a growing reply: what isn't complete yet, as plain words. */
export function StreamingTail({ text, ...names }: Names & { text: string }) {
  return (
    <>
      {/* Also without words: if it went between two paragraphs, all that stands above would twitch. */}
      <div className="streaming-pending">
        {cleanPendingText(preprocessContent(text, names.characterName, names.userName))}
        <span className="typing-cursor" />
      </div>
      <LoadingDots />
    </>
  );
}

export const WaitingBubble = () => (
  <div className="message-row character">
    <div className="message-inner-row">
      <div className="message-full-container char-msg-content" id="wexly-char-msg-content">
        <div className="char-message-bubble waiting-for-stream" id="wexly-char-message-bubble">
          <LoadingDots />
        </div>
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
