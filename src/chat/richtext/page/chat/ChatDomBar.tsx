import { useLayoutEffect, useRef, useState } from 'react';
import { act } from '#/chat/richtext/page/host';
import { labels } from '#/chat/richtext/page/labels';
import { scale } from '#/chat/richtext/page/scale';
import { AsteriskIcon, RoleCardIcon, SendIcon } from './icons';
import { onlyWhereSeen } from './onlyWhereSeen';

interface Props {
  characterName: string;
  roleCardName?: string;
  messageLabel: string;
  isStory: boolean;
  initialDraft: string;
  draftClearTick: number;
  /** False while the chat is busy and for a visitor: what they wrote stays in the field. */
  takesMessages: boolean;
}

export function ChatDomBar({
  characterName,
  roleCardName,
  messageLabel,
  isStory,
  initialDraft,
  draftClearTick,
  takesMessages,
}: Props) {
  const field = useRef<HTMLTextAreaElement>(null);
  const [text, setText] = useState(initialDraft);
  const [isMultiline, setIsMultiline] = useState(false);
  const [isFocused, setIsFocused] = useState(false);

  // The screen keeps no blanks at the ends: whoever is between two words goes on there.
  useLayoutEffect(
    () => setText((typed) => (typed.trim() === initialDraft ? typed : initialDraft)),
    [initialDraft],
  );

  const seenTick = useRef(draftClearTick);
  useLayoutEffect(() => {
    if (seenTick.current === draftClearTick) return;
    seenTick.current = draftClearTick;
    setText('');
    act('onInputChange', '');
  }, [draftClearTick]);

  useLayoutEffect(() => {
    const element = field.current!;
    const area = element.parentElement!;
    // While the field is measured, the list above keeps its height, and with it its place.
    area.style.minHeight = `${area.offsetHeight}px`;
    element.style.height = '';
    const isTall = !!text.trim() && element.scrollHeight > scale(40);
    if (isTall) element.style.height = `${Math.min(element.scrollHeight, scale(128))}px`;
    area.style.minHeight = '';
    setIsMultiline(isTall);
  }, [text]);

  function send() {
    if (!text.trim()) return;
    act('onSendMessage', text.trim());
    if (takesMessages) setText('');
  }

  function insertAsterisks() {
    const element = field.current!;
    const { selectionStart: start, selectionEnd: end } = element;
    setText(`${text.slice(0, start)}**${text.slice(end)}`);
    requestAnimationFrame(() => {
      element.setSelectionRange(start + 1, start + 1);
      element.focus();
    });
  }

  return (
    <div className="chat-bar" id="wexly-chat-bottom">
      {!isStory && (
        <div className="chat-bar-top">
          <button
            type="button"
            className="role-card-button"
            id="wexly-role-card-button"
            onClick={() => act('onOpenRoleCard')}
          >
            <span className="role-card-icon">
              <RoleCardIcon />
            </span>
            <span className="role-card-text">{roleCardName || labels.roleCard}</span>
          </button>
        </div>
      )}
      <div className={`input-container${isMultiline ? ' multiline' : ''}`} id="wexly-chat-input-area">
        <textarea
          ref={field}
          className="input-field"
          rows={1}
          dir="auto"
          value={text}
          placeholder={`${messageLabel} ${[...characterName].slice(0, 20).join('')}...`}
          onChange={({ target }) => {
            setText(target.value);
            act('onInputChange', target.value);
          }}
          onFocus={() => setIsFocused(true)}
          onBlur={() => {
            setIsFocused(false);
            act('onInputChange', text);
          }}
        />
        <div className="input-buttons">
          {(isFocused || isMultiline) && (
            <button
              type="button"
              className="asterisk-button"
              aria-label={labels.insertAction}
              // The field keeps the focus, and the keyboard stays.
              onMouseDown={(event) => event.preventDefault()}
              onPointerDown={(event) => event.preventDefault()}
              onClick={insertAsterisks}
            >
              <AsteriskIcon />
            </button>
          )}
          <button
            type="button"
            className="send-button"
            id="wexly-chat-send-button"
            aria-label={labels.send}
            onClick={onlyWhereSeen(send)}
          >
            <SendIcon />
          </button>
        </div>
      </div>
    </div>
  );
}
