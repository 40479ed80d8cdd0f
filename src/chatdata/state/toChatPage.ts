import { useNavigation } from '@react-navigation/native';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import type { RecommendTracking, SearchTracking } from '#/analytics/types';
import type { StackNavigation } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { ChatModeType } from '#/stores/chatModes';
import { useUserStore } from '#/stores/useUserStore';
import { isSingleChat } from './chatProfiles';
import { getChatPreloadCache } from './getChatPreloadCache';

/** The view of the chat list from which a chat was opened. The chat takes it once. */
export type ChatListEntryType = 'list' | 'corridor';

let chatListEntryType: ChatListEntryType | undefined;

export const getChatListEntryType = (): ChatListEntryType | undefined => chatListEntryType;

export function setChatListEntryType(type?: ChatListEntryType): void {
  chatListEntryType = type;
}

/** Further taps within this time open nothing. */
const GUARD_MS = 500;

let isOpening = false;

/** Opens the chat with a character or story, in the screen that suits it and the user's mode. */
export function toChatPage(
  navigation: Pick<StackNavigation, 'navigate'>,
  characterId: string,
  /** A single character whose profile is written in HTML. */
  isHtml = false,
  entryType?: ChatListEntryType,
  searchTracking?: SearchTracking,
  characterType?: number,
  recommendTracking?: RecommendTracking,
  /** Of an entry of the chat list. */
  mode?: string,
  chatEnterSource = 'unknown',
): void {
  if (isOpening) return;
  isOpening = true;
  setTimeout(() => {
    isOpening = false;
  }, GUARD_MS);

  const known = getChatPreloadCache(characterId).getState();
  const { chatMode } = useChatPersistStore.getState();
  const isSingle = isSingleChat({ ...known, characterType: characterType ?? known.characterType });
  try {
    if (mode === 'mini_phone') {
      navigation.navigate('ChatDetail', { screen: 'MiniPhoneChat', params: { characterId } });
    } else if (isHtml) {
      navigation.navigate('ChatDetail', {
        screen: 'ChatDetailHtml',
        params: { characterId, recommendTracking },
      });
    } else if (chatMode !== ChatModeType.INTERACTIVE || !isSingle) {
      if (entryType) setChatListEntryType(entryType);
      navigation.navigate('ChatDetail', {
        screen: 'ChatDetailPage',
        params: {
          characterId,
          isStory: known.isStory,
          searchTracking,
          recommendTracking,
          chatEnterSource: chatEnterSource === 'unknown' && entryType ? 'chat_list' : chatEnterSource,
        },
      });
    } else {
      const { nickname, avatar } = useUserStore.getState();
      navigation.navigate('ChatDetail', {
        screen: 'Interactive',
        params: {
          characterId,
          imageUrl: known.imageUrl ?? '',
          userNickname: nickname ?? '',
          userAvatar: avatar ?? '',
          sourceType: 'chat_list',
          searchTracking,
          recommendTracking,
        },
      });
    }
  } catch (error) {
    setChatListEntryType();
    logFailure('跳转到聊天页面失败', error);
  }
}

type FromHere<Operation> = Operation extends (navigation: infer _, ...rest: infer Rest) => void
  ? (...rest: Rest) => void
  : never;

/** `toChatPage` from the screen around a component. */
export function useChatNavigation(): { toChatPage: FromHere<typeof toChatPage> } {
  const navigation = useNavigation();
  return { toChatPage: (...given) => toChatPage(navigation, ...given) };
}
