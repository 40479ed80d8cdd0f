import { memo, type ReactNode, useLayoutEffect } from 'react';
import { HtmlBoxIframe } from './HtmlBoxIframe';
import { ensureGlobalStyles } from './pageStyles';
import { parseMessageContent, type Segment } from './parseMessageContent';
import { prepareUserMessage } from './prepareUserMessage';

export interface Names {
  characterName: string;
  userName: string;
}

interface Props extends Names {
  content: string;
  /** The message's styles are applied once for each. */
  msgId: string;
  isUserMessage?: boolean;
  className?: string;
  id?: string;
  /** Follows the text. */
  children?: ReactNode;
}

/** Every text of a page is drawn by this. Its classes and ids are what creators' style sheets rely on. */
export const MessageContentRenderer = memo(
  ({
    content,
    msgId,
    isUserMessage = false,
    characterName,
    userName,
    className = '',
    id,
    children,
  }: Props) => {
    const text = isUserMessage && content ? prepareUserMessage(content) : content;
    const { segments, styles } = parseMessageContent(text, characterName, userName);
    const css = styles.join('\n');
    useLayoutEffect(() => {
      if (css) ensureGlobalStyles(msgId, css);
    }, [msgId, css]);

    if (segments.length === 0 && !children) return null;
    return (
      <div className={`message-content ${className}`} id={id} data-msg-id={msgId}>
        {segments.map((segment, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a segment is its place, so a box stays while a reply grows
          <SegmentView key={place} {...segment} speaker={isUserMessage ? 'user' : 'char'} />
        ))}
        {children}
      </div>
    );
  },
);

const SegmentView = memo(({ type, content, speaker }: Segment & { speaker: 'user' | 'char' }) => {
  if (type === 'html-box') return <HtmlBoxIframe content={content} />;
  const names = {
    message: { className: `${speaker}-message-bubble`, id: `wexly-${speaker}-message-bubble` },
    narration: { className: 'narration-segment', id: 'wexly-narration-box' },
    text: { className: 'text-segment' },
    html: {},
  }[type];
  // biome-ignore lint/security/noDangerouslySetInnerHtml: the sanitiser was the last to touch it
  return <div {...names} dangerouslySetInnerHTML={{ __html: content }} />;
});
