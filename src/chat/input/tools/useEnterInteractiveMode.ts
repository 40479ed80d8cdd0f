import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import type { SearchTracking } from '#/analytics/types';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import type { RoleCardInfo } from '#/net/types';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { ChatModeType } from '#/stores/chatModes';
import { useScreenFocus } from '#/ui/useScreenFocus';

const LONGEST_WAIT_MS = 8000;

type Scene = ChatStackParamList['Interactive'];

/** Has the scene made ready behind the chat, and puts it in the chat's place once it has something to show. */
export function useEnterInteractiveMode(characterId: string) {
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const [awaited, setAwaited] = useState<Scene>();
  const [isReady, setIsReady] = useState(false);
  const isInFront = useScreenFocus();

  const prepare = useEffectEvent((scene: Scene) => navigation.preload('Interactive', scene));
  const show = useEffectEvent((scene: Scene) => {
    setAwaited(undefined);
    setIsReady(false);
    useChatPersistStore.getState().setChatMode(ChatModeType.INTERACTIVE);
    navigation.replace('Interactive', scene);
  });

  useEffect(() => {
    if (!awaited) return;
    const timer = setTimeout(() => setIsReady(true), LONGEST_WAIT_MS);
    const stopListening = AppEventEmitter.addListener('INTERACTIVE_PRELOAD_READY', (ready) => {
      if (ready.characterId === awaited.characterId) setIsReady(true);
    });
    prepare(awaited);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [awaited]);

  // It takes the place of whatever is on top: not of a call or the settings that were opened meanwhile.
  useEffect(() => {
    if (awaited && isReady && isInFront) show(awaited);
  }, [awaited, isReady, isInFront]);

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
