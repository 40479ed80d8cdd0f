import { useEffect, useState } from 'react';
import { act } from '#/chat/richtext/page/host';
import type { DomSnapshotData } from '#/chat/richtext/protocol';
import type { RichtextMessage } from '#/chatdata/richtextTypes';
import { ChatDomBar } from './ChatDomBar';
import { ChatDomHeader, HeaderButtons, LevelBadge } from './ChatDomHeader';
import { ChatDomList } from './ChatDomList';
import { ChatFrame } from './ChatFrame';
import { MessageEditor } from './MessageEditor';

/** The chat as its page draws it. Class names and "wexly-" ids are fixed: creators' style sheets rely on them. */
export function ChatDomPage(chat: DomSnapshotData) {
  const [edited, setEdited] = useState<RichtextMessage>();
  const { nickname, relationshipLevel: level, editorCloseTick } = chat;
  const isEditing = !!edited;
  useEffect(() => act('onEditing', isEditing), [isEditing]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the app asks by changing it
  useEffect(() => setEdited(undefined), [editorCloseTick]);
  return (
    <ChatFrame {...chat}>
      <ChatDomHeader
        characterName={nickname}
        characterFaceUrl={chat.faceUrl}
        badge={
          typeof level === 'number' && (
            <LevelBadge
              level={level}
              color={chat.relationshipLevelColor}
              imageUri={chat.relationshipLevelImageUri}
            />
          )
        }
      >
        <HeaderButtons modelName={chat.displayName} />
      </ChatDomHeader>
      <ChatDomList chat={chat} onRequestEdit={setEdited} />
      <ChatDomBar
        {...chat}
        characterName={nickname}
        takesMessages={chat.hasUser && !chat.isMutatingChatWindow}
      />
      {edited && <MessageEditor {...chat} message={edited} onClose={() => setEdited(undefined)} />}
    </ChatFrame>
  );
}
