import { memo, type ReactNode } from 'react';
import { MessageContentRenderer, type Names } from '#/chat/richtext/page/content/MessageContentRenderer';
import { parseStreamingContent } from '#/chat/richtext/page/content/parseStreamingContent';
import { act } from '#/chat/richtext/page/host';
import { labels } from '#/chat/richtext/page/labels';
import type { PendingRichtextMessage, RichtextMessage } from '#/chatdata/richtextTypes';
import { ChatDomMessageActions, type MessageActionsProps } from './ChatDomMessageActions';
import { ChatDomRewardCard, type RewardLook } from './ChatDomRewardCard';
import { ErrorIcon } from './icons';
import { onlyWhereSeen } from './onlyWhereSeen';
import { StreamingTail } from './StreamingMessage';

interface Props extends MessageActionsProps, Names {
  message: RichtextMessage & Partial<PendingRichtextMessage>;
  characterId: string;
  isStory: boolean;
  /** The reply is still growing. */
  isStreaming: boolean;
  rewardLook: RewardLook;
}

/** Each snapshot brings every message anew: a row is drawn again only when it would look different. */
const lookOf = ({ message, ...row }: Props) => [
  message.content,
  message.status,
  message.currentRetellIndex,
  message.retellHistory?.length,
  row.characterName,
  row.userName,
  row.isStory,
  row.isStreaming,
  row.isMutating,
  row.isLatestCharMessage,
];

export const ChatDomMessage = memo(
  ({ characterId, isStory, isStreaming, characterName, userName, rewardLook, ...actions }: Props) => {
    const { id, status, sequence, sender_type, content, content_type } = actions.message;
    if (content_type === 'relationship_reward') {
      return (
        <div className="message-row reward">
          <ChatDomRewardCard content={content} {...rewardLook} />
        </div>
      );
    }
    const names = { characterName, userName };
    if (isStreaming) {
      const { renderableContent, pendingText } = parseStreamingContent(content);
      return (
        <MessageRow
          content={renderableContent}
          msgId={`streaming-${characterId}`}
          className="streaming-message"
          {...names}
        >
          <StreamingTail text={pendingText} {...names} />
        </MessageRow>
      );
    }
    const isUserMessage = sender_type === 'user';
    return (
      <MessageRow
        content={content}
        msgId={id ? `pending-${id}` : `${characterId}-${sequence}`}
        isUserMessage={isUserMessage}
        {...names}
        before={
          status === 'failed' &&
          id && (
            <button
              type="button"
              className="message-failed-button"
              aria-label={labels.resend}
              onClick={onlyWhereSeen(() => act('onResendMessage', id))}
            >
              <ErrorIcon />
            </button>
          )
        }
        below={!isUserMessage && !isStory && <ChatDomMessageActions {...actions} />}
      />
    );
  },
  (before, after) => {
    const look = lookOf(after);
    return lookOf(before).every((value, place) => value === look[place]);
  },
);

interface RowProps extends Names {
  content: string;
  msgId: string;
  isUserMessage?: boolean;
  className?: string;
  children?: ReactNode;
  before?: ReactNode;
  below?: ReactNode;
}

export function MessageRow({ before, below, className = '', ...message }: RowProps) {
  const speaker = message.isUserMessage ? 'user' : 'char';
  return (
    <div className={`message-row ${message.isUserMessage ? 'user' : 'character'}`}>
      <div className="message-inner-row">
        {before}
        <MessageContentRenderer
          {...message}
          className={`message-full-container ${speaker}-msg-content ${className}`}
          id={`wexly-${speaker}-msg-content`}
        />
      </div>
      {below}
    </div>
  );
}

/** The character's introduction, above everything that was said. */
export const TaglineRow = (tagline: Names & { content: string }) => (
  <div className="message-row virtual system">
    <MessageContentRenderer
      {...tagline}
      msgId="virtual-system"
      className="virtual-content"
      id="wexly-tagline-content"
    />
  </div>
);

export const MessageGap = () => <div className="message-gap" id="wexly-message-gap" />;
