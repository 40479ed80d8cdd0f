import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import type { SearchTracking } from '#/analytics/types';
import { getChatPreloadCache } from '#/chat/state/getChatPreloadCache';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import type { RoleCardInfo } from '#/net/types';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { ChatModeType } from '#/stores/chatModes';

const LONGEST_WAIT_MS = 8000;

type Scene = ChatStackParamList['Interactive'];

/** Has the scene made ready behind the chat, and puts it in the chat's place once it has something to show. */
export function useEnterInteractiveMode(characterId: string) {
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const [awaited, setAwaited] = useState<Scene>();

  const prepare = useEffectEvent((scene: Scene) => navigation.preload('Interactive', scene));
  const show = useEffectEvent((scene: Scene) => {
    setAwaited(undefined);
    useChatPersistStore.getState().setChatMode(ChatModeType.INTERACTIVE);
    navigation.replace('Interactive', scene);
  });

  useEffect(() => {
    if (!awaited) return;
    const end = () => {
      stopWaiting();
      show(awaited);
    };
    const timer = setTimeout(end, LONGEST_WAIT_MS);
    const stopListening = AppEventEmitter.addListener('INTERACTIVE_PRELOAD_READY', (ready) => {
      if (ready.characterId === awaited.characterId) end();
    });
    function stopWaiting() {
      clearTimeout(timer);
      stopListening();
    }
    prepare(awaited);
    return stopWaiting;
  }, [awaited]);

  return {
    isEntering: !!awaited,
    enter(card?: RoleCardInfo | null, searchTracking?: SearchTracking) {
      const { latestMediaType, latestMediaUrl, imageUrl } = getChatPreloadCache(characterId).getState();
      setAwaited({
        characterId,
        imageUrl: (latestMediaType === 'image' && latestMediaUrl) || imageUrl || '',
        userNickname: card?.nickname ?? '',
        userAvatar: card?.role_pic_url || card?.role_pic || '',
        sourceType: 'cinema_entry',
        searchTracking,
      });
    },
  };
}
