import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { act } from '#/chat/richtext/page/host';
import { labels } from '#/chat/richtext/page/labels';
import type { DomSnapshotData } from '#/chat/richtext/protocol';
import type { RichtextMessage } from '#/chatdata/richtextTypes';
import { makeId } from '#/lib/makeId';
import { BackIcon } from './icons';

interface Props extends Pick<DomSnapshotData, 'doneLabel' | 'editResult'> {
  message: RichtextMessage;
  onClose: () => void;
}

/**
 * It stays, with its text, until the app says that the text is saved. As a modal dialog it lies above whatever a style
 * sheet raises.
 */
export function MessageEditor({ message, doneLabel, editResult, onClose }: Props) {
  const [text, setText] = useState(message.content);
  const [awaited, setAwaited] = useState<string>();
  const dialog = useRef<HTMLDialogElement>(null);
  const field = useRef<HTMLTextAreaElement>(null);

  useLayoutEffect(() => {
    dialog.current!.showModal();
    field.current!.focus();
  }, []);

  useEffect(() => {
    if (!editResult || editResult.request_id !== awaited) return;
    setAwaited(undefined);
    if (editResult.status === 'success') onClose();
  }, [editResult, awaited, onClose]);

  function save() {
    const request_id = makeId(10);
    setAwaited(request_id);
    act('onEditMessage', { sequence: message.sequence, new_content: text, request_id });
  }

  return (
    <dialog
      ref={dialog}
      className="dom-edit-fullscreen-backdrop"
      aria-label={labels.edit}
      // Escape is the app's back button, which closes this.
      onCancel={(event) => event.preventDefault()}
    >
      <div className="dom-edit-header">
        <button type="button" aria-label={labels.close} onClick={onClose}>
          <BackIcon />
        </button>
        <button type="button" className="dom-edit-done" disabled={!!awaited || !text.trim()} onClick={save}>
          {doneLabel}
        </button>
      </div>
      <textarea
        ref={field}
        className="dom-edit-field"
        aria-label={labels.edit}
        dir="auto"
        // What is typed during the saving would go with the editor.
        readOnly={!!awaited}
        value={text}
        onChange={({ target }) => setText(target.value)}
      />
    </dialog>
  );
}
