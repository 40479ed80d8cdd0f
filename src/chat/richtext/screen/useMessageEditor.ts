import { useEffect, useState } from 'react';
import { failureText, showError } from '#/chat/core/reportFailure';
import type { RichtextConversation } from '#/chat/richtext/conversation/RichtextConversation';
import type { DomActions, DomChatState } from '#/chat/richtext/protocol';
import { useBackHandler } from '#/ui/useBackHandler';

const RESULT_MS = 300;

/** Carries out what the page's editor asks for, tells it how that went, and closes it for the back button. */
export function useMessageEditor(conversation: RichtextConversation, isStory: boolean) {
  const [editResult, setEditResult] = useState<DomChatState['editResult']>(null);
  const [isEditing, onEditing] = useState(false);
  const [editorCloseTick, setEditorCloseTick] = useState(0);

  useEffect(() => {
    if (!editResult) return;
    const timer = setTimeout(() => setEditResult(null), RESULT_MS);
    return () => clearTimeout(timer);
  }, [editResult]);

  useBackHandler(isEditing, () => setEditorCloseTick(editorCloseTick + 1));

  const onEditMessage: DomActions['onEditMessage'] = ({ sequence, new_content, request_id }) => {
    const answer = (status: 'success' | 'error') => request_id && setEditResult({ request_id, status });
    (isStory ? Promise.resolve() : conversation.editMessage(sequence, new_content)).then(
      () => answer('success'),
      (error) => {
        console.warn('onEditMessage failed:', error);
        showError(failureText(error));
        answer('error');
      },
    );
  };
  return { state: { editResult, editorCloseTick }, onEditing, onEditMessage };
}
