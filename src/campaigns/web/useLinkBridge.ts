import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import type { StackNavigation } from '#/navigation/routeTypes';
import { useUserStore } from '#/stores/useUserStore';
import { getMayBallNativeChatTarget, getMayBallNativeProfileTarget } from './mayBallLinks';
import { CHAT_MESSAGE, PROFILE_MESSAGE, SAME_TAP_MS } from './pageScripts';

/** A page may post anything. */
function readMessage(text: string): { type?: unknown; url?: unknown } {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}

/** Opens a page's links to chats and profiles in the app. Back from there, `visit` has counted on. */
export function useLinkBridge(onLeave: () => void) {
  const navigation = useNavigation<StackNavigation>();
  const last = useRef({ address: '', at: 0 });
  const isAway = useRef(false);
  const [visit, setVisit] = useState(0);

  useEffect(
    () =>
      navigation.addListener('focus', () => {
        if (isAway.current) setVisit((number) => number + 1);
        isAway.current = false;
      }),
    [navigation],
  );

  /** Gives whether the address is the app's own. One tap may bring it twice. */
  function takeLink(address: string): boolean {
    const chat = getMayBallNativeChatTarget(address);
    const profile = getMayBallNativeProfileTarget(address);
    if (!chat && !profile) return false;
    if (last.current.address === address && Date.now() - last.current.at < SAME_TAP_MS) return true;
    last.current = { address, at: Date.now() };
    isAway.current = true;
    onLeave();
    if (chat) navigation.push('ChatDetail', { screen: 'ChatDetailPage', params: chat });
    else if (profile?.userId === useUserStore.getState().userId)
      navigation.navigate('MainTabs', { screen: 'Profile' });
    else navigation.navigate('ProfileStack', { screen: 'UserProfile', params: { ...profile } });
    return true;
  }

  function takeMessage(text: string): void {
    const { type, url } = readMessage(text);
    if ((type === CHAT_MESSAGE || type === PROFILE_MESSAGE) && typeof url === 'string') takeLink(url);
  }

  return { visit, takeLink, takeMessage };
}
