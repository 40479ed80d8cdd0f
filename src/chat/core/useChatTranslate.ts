import { create, useStore } from 'zustand';
import { useSessionStore } from '#/account/useSessionStore';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { GREETING_KEY } from '#/chatdata/state/mergeMessages';
import type { Chat } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { logFailure } from '#/net/logFailure';
import {
  getCharacterTranslationStatus,
  getStoryTranslationStatus,
  translateCharacter,
  translateStory,
} from '#/net/userApi';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { clearWithUser } from '#/stores/userData';
import { showToast } from '#/ui/toasts/showToast';
import { reloadHistory } from './chatHistoryPages';
import { loadChatProfile } from './loadChatProfile';
import { pollChatTranslationStatus } from './pollChatTranslationStatus';

/** The translations under way, by their chats: they outlast the menu that asked for them, and the screen. */
const useRunning = create<Record<string, AbortController | undefined>>()(() => ({}));

clearWithUser(() => {
  for (const run of Object.values(useRunning.getState())) run?.abort();
  useRunning.setState({}, true);
});

/** Has the service translate a character or story into the app's language. */
export function useChatTranslate(chat: Chat) {
  const { chatKey } = chat;
  return {
    canTranslate: useStore(getChatPreloadCache(chatKey), (profile) => !profile.is_translated),
    isTranslateDisabled: useSessionStore((state) => state.translateButtonDisabled.includes(chatKey)),
    isTranslateLoading: useRunning((running) => !!running[chatKey]),
    handleTranslate: () => void translateChat(chat),
  };
}

async function translateChat(chat: Chat): Promise<void> {
  const wasAsked = useSessionStore.getState().translateButtonDisabled.includes(chat.chatKey);
  if (wasAsked || useRunning.getState()[chat.chatKey]) return;
  const run = new AbortController();
  useRunning.setState({ [chat.chatKey]: run });
  if (await requestTranslation(chat, run.signal)) await followTranslation(chat, run.signal);
  if (!run.signal.aborted) useRunning.setState({ [chat.chatKey]: undefined });
}

/** Gives whether the service has taken it on, at the first or second try. */
async function requestTranslation({ chatKey, isStory }: Chat, signal: AbortSignal): Promise<boolean> {
  const ask = () => (isStory ? translateStory : translateCharacter)(chatKey);
  try {
    await ask().catch(() => signal.aborted || ask());
    return !signal.aborted;
  } catch (error) {
    logFailure('Translation request failed:', error);
    showToast({ type: 'error', text2: i18n.t('Translation failed, please try again.') });
    return false;
  }
}

function followTranslation(chat: Chat, signal: AbortSignal): Promise<void> {
  const { chatKey, isStory } = chat;
  useSessionStore.getState().setTranslateButtonDisabled(chatKey);
  return pollChatTranslationStatus({
    signal,
    getStatus: () =>
      (isStory ? getStoryTranslationStatus : getCharacterTranslationStatus)(chatKey, i18n.language),
    mutateCharacter: () => loadChatProfile(chatKey, isStory).then(() => syncGreetingMessageContent(chatKey)),
    mutateChatHistory: () => reloadHistory(chat),
    onProgressDelayReached: () =>
      showToast({ type: 'success', text2: i18n.t('Translation in progress, please check back later.') }),
    onDone: () => AppEventEmitter.emit('CHATTED_LIST_REFRESH'),
    onError: (error) => logFailure('Failed to poll character translation:', error),
  });
}

/** The greeting may lie further back than the page of the history that is loaded again. */
function syncGreetingMessageContent(chatKey: string): void {
  const content = getChatPreloadCache(chatKey).getState().greeting?.trim();
  const { messages, addOrUpdateMessages } = getMsgCache(chatKey).getState();
  const row = messages[GREETING_KEY];
  if (content && row?.type === 'message') addOrUpdateMessages([{ ...row, content }]);
}
