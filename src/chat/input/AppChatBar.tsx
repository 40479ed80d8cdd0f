import { type Dispatch, type ReactNode, type SetStateAction, useEffect, useRef, useState } from 'react';
import { type TextInput, View } from 'react-native';
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated';
import { useStore } from 'zustand';
import type { SearchTracking } from '#/analytics/types';
import { getChatPreloadCache } from '#/chat/state/getChatPreloadCache';
import { getMsgCache, type MessageStoreState } from '#/chat/state/getMsgCache';
import { useChatDraft } from '#/chat/state/useChatDraft';
import { useChatStore } from '#/chat/state/useChatStore';
import { useModule } from '#/lib/useModule';
import { Blur } from '#/platform/Blur';
import { brighten } from '#/ui/theme/colorMath';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { ChatField } from './ChatField';
import { type ChatInput, createChatInput } from './createChatInput';
import { InputButtons } from './InputButtons';
import MessageInputExpandModal from './MessageInputExpandModal';
import { sendInput } from './sendInput';
import { AdditionalButton } from './tools/AdditionalButton';
import { AdditionalDrawer } from './tools/AdditionalDrawer';
import { FunctionRow } from './tools/FunctionRow';
import { useAdditionalTools } from './tools/useAdditionalTools';
import { useInputMessages } from './useInputMessages';

/** What lists that reach under the bar leave free for it. */
export const CHAT_BAR_HEIGHT = s(56) + s(10) + s(12);

/** The page around the bar is still moving in when it is mounted. */
const OPENING_MS = 1000;

interface Props {
  /** The character or story of the chat. */
  characterId: string;
  searchTracking?: SearchTracking;
  /** Outside the chat screen: only the field and its buttons, ready at once. */
  embedded?: boolean;
  /** Allows the drawer of further tools. */
  enableAdditionalButton?: boolean;
  /**
   * Hands a message to the chat; a voice message comes with its recording. The text stays in the bar when this
   * fails or gives false.
   */
  onSend: (text: string, voiceFileKey?: string, voiceFileUrl?: string, durationSecs?: number) => unknown;
  onInputFocus?: () => void;
  /** The user goes over to voice messages. */
  onVoiceClick?: () => void;
  onVoiceAsrSendingChange?: (sending: boolean) => void;
  isAdditionalDrawerOpen?: boolean;
  setIsAdditionalDrawerOpen?: Dispatch<SetStateAction<boolean>>;
}

const loadMemorySelection = () => import('./MemorySelection');

/** Where the user writes to a character or into a story. */
export function AppChatBar(props: Props) {
  const selection = useChatStore((state) => state.isSelectionMode && state.selectionType);
  const memory = useModule(selection === 'memory', loadMemorySelection);
  return (
    <>
      {/* During a selection what was typed waits as the chat's draft. Another chat has a draft of its own. */}
      {!selection && <ChatBar key={props.characterId} {...props} />}
      {memory && <memory.MemorySelection characterId={props.characterId} isActive={selection === 'memory'} />}
    </>
  );
}

/** There is nothing to answer before the first text has come. */
const hasText = ({ messageIds, messages }: MessageStoreState) =>
  messageIds.some((id) => messages[id]?.type === 'message' && messages[id].content_type === 'text');

function ChatBar({
  characterId,
  searchTracking,
  embedded = false,
  enableAdditionalButton = true,
  onSend,
  onInputFocus,
  isAdditionalDrawerOpen = false,
  setIsAdditionalDrawerOpen,
}: Props) {
  const { initialDraft, saveDraft, clearDraft } = useChatDraft(characterId);
  const [input] = useState(() => createChatInput(initialDraft, saveDraft));
  const [isEditorOpen, setIsEditorOpen] = useState(false);
  const color = useStore(getChatPreloadCache(characterId), ({ imgPrimaryColor }) =>
    imgPrimaryColor ? brighten(imgPrimaryColor) : 'white',
  );

  const field = useRef<TextInput>(null);
  const [isFocused, setIsFocused] = useState(false);
  const [isOpening, setIsOpening] = useState(!embedded);
  const hasMessages = useStore(getMsgCache(characterId), hasText);
  const editable = embedded || (!isOpening && hasMessages);
  useEffect(() => {
    if (!isOpening) return;
    const timer = setTimeout(() => setIsOpening(false), OPENING_MS);
    return () => clearTimeout(timer);
  }, [isOpening]);

  // A press that came too early counts as soon as there is something to write to.
  const [isAwaited, setIsAwaited] = useState(false);
  useEffect(() => {
    if (editable && isAwaited) field.current?.focus();
  }, [editable, isAwaited]);

  const { noteAction } = input.getState();
  const tools = useAdditionalTools(characterId, enableAdditionalButton);
  const closeDrawer = () => setIsAdditionalDrawerOpen?.(false);
  const hasRoomForDrawer = !!tools && !isFocused && !isEditorOpen;
  useEffect(() => {
    if (isAdditionalDrawerOpen && !hasRoomForDrawer) setIsAdditionalDrawerOpen?.(false);
  }, [isAdditionalDrawerOpen, hasRoomForDrawer, setIsAdditionalDrawerOpen]);
  // A selection takes the bar away, but not the drawer's backdrop.
  useEffect(() => () => setIsAdditionalDrawerOpen?.(false), [setIsAdditionalDrawerOpen]);

  function beginTyping() {
    closeDrawer();
    if (editable) field.current?.focus();
    else setIsAwaited(true);
  }

  function toggleDrawer() {
    noteAction();
    setIsAdditionalDrawerOpen?.((open) => !open);
  }

  useInputMessages(characterId, (text) => {
    const { changeText, placeCursor } = input.getState();
    changeText(text);
    if (!text) return;
    // It is there to be gone on with.
    placeCursor(text.length);
    beginTyping();
  });

  return (
    <View>
      {!embedded && (
        <FunctionRow characterId={characterId} searchTracking={searchTracking} onAnyAction={noteAction} />
      )}
      <View style={styles.row}>
        {/* VoiceCallEntry */}
        <InputBox input={input}>
          <ChatField
            ref={field}
            input={input}
            editable={editable}
            isFocused={isFocused}
            color={color}
            onPressGround={beginTyping}
            onFocus={() => {
              setIsFocused(true);
              noteAction();
              onInputFocus?.();
            }}
            onBlur={() => {
              setIsFocused(false);
              setIsAwaited(false);
            }}
          />
          <InputButtons
            input={input}
            isFocused={isFocused}
            // The microphone stands before it.
            trailing={
              tools && (
                <AdditionalButton
                  variant={isFocused ? 'input' : 'drawer'}
                  isOpen={isAdditionalDrawerOpen}
                  showRedDot={
                    !!((tools.miniPhone?.isUnseen && !isAdditionalDrawerOpen) || tools.polaroid?.isUnseen)
                  }
                  onPress={isFocused ? beginTyping : toggleDrawer}
                />
              )
            }
            onExpand={() => setIsEditorOpen(true)}
            onSend={async () => {
              if (await sendInput(input, onSend)) clearDraft();
            }}
          />
        </InputBox>
      </View>
      {tools && (
        <AdditionalDrawer
          characterId={characterId}
          tools={tools}
          open={isAdditionalDrawerOpen}
          onClose={closeDrawer}
        />
      )}
      <MessageInputExpandModal
        characterId={characterId}
        visible={isEditorOpen}
        onClose={() => setIsEditorOpen(false)}
        input={input}
        inputColor={color}
      />
    </View>
  );
}

/** Its shape follows the text too. */
function InputBox({ input, children }: { input: ChatInput; children: ReactNode }) {
  const isSingle = useStore(input, ({ inputState }) => inputState === 'single');
  return (
    <Animated.View style={[styles.box, isSingle && styles.pill, reshaping]}>
      <Blur intensity={30} seeThrough />
      {children}
    </Animated.View>
  );
}

const reshaping: CSSTransitionProperties = { transitionProperty: 'borderRadius', transitionDuration: 150 };

const styles = ScaledSheet.create({
  row: {
    minHeight: 56,
    maxHeight: 144,
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  box: { flex: 1, borderRadius: 8, overflow: 'hidden', backgroundColor: 'rgba(0, 0, 0, 0.25)' },
  pill: { borderRadius: 30 },
});
