import { type RouteProp, useRoute } from '@react-navigation/native';
import type { ChatStackParamList } from '#/navigation/routeTypes';

export const useChatRoute = () => useRoute<RouteProp<ChatStackParamList, 'ChatDetailPage'>>();

/** The character or story whose chat is on the screen around a component. */
export const useChatKey = (): string => useChatRoute().params.characterId;
