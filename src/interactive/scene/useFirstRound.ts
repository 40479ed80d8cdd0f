import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { getLastChatMedia } from '#/chat/api/chatMediaApi';
import { useChatHistory } from '#/chat/core/useChatHistory';
import { getChatPreloadCache } from '#/chat/state/getChatPreloadCache';
import { getMsgCache, type MessageStoreState } from '#/chat/state/getMsgCache';
import { replaceCharIntroductionPlaceHolders } from '#/chat/text/replaceCharIntroductionPlaceHolders';
import { useLater } from '#/lib/useLater';
import { logFailure } from '#/net/logFailure';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import type { Scene } from './Scene';

const RETRY_MS = 3000;
const PATIENCE_MS = 15_000;

function findCandidate({ messageIds, messages }: MessageStoreState) {
  const settled = messageIds
    .map((id) => messages[id])
    .filter((row) => row?.type === 'message' && row.status !== 'pending' && row.status !== 'failed');
  const latest = settled.find(
    (row) => row?.sender_type === 'character' && row.content_type === 'text' && row.content,
  );
  return {
    text: latest?.content,
    isOnlyGreeting: Number(latest?.sequence) <= 1 && !settled.some((row) => row?.sender_type === 'user'),
  };
}

/** Gives the scene the character's latest message and the chat's latest picture to begin with. */
export function useFirstRound(scene: Scene, characterId: string) {
  const { data, error, isLoadingMore, mutate } = useChatHistory(characterId);
  const { text, isOnlyGreeting } = useStore(getMsgCache(characterId), useShallow(findCandidate));

  const withNames = useEffectEvent((said: string) =>
    replaceCharIntroductionPlaceHolders(said, getChatPreloadCache(characterId).getState().nickname ?? ''),
  );
  useEffect(() => {
    if (text) scene.enterRound(withNames(text), isOnlyGreeting);
  }, [scene, text, isOnlyGreeting]);

  const isHistoryLoaded = !!(text || data || error);
  useEffect(() => {
    if (isHistoryLoaded) AppEventEmitter.emit('INTERACTIVE_PRELOAD_READY', { characterId });
  }, [isHistoryLoaded, characterId]);

  const retry = () => mutate().catch((failure) => logFailure('Failed to fetch interactive data:', failure));
  const reload = useEffectEvent(retry);
  const isMissing = isHistoryLoaded && !text && !isLoadingMore;
  useEffect(() => {
    if (!isMissing) return;
    console.warn('[interactive] latest character message not found, retrying');
    const timer = setTimeout(() => reload(), RETRY_MS);
    return () => clearTimeout(timer);
  }, [isMissing]);

  useEffect(() => {
    getLastChatMedia(characterId)
      .then((media) => media?.content_type === 'image' && media.url && scene.offerPicture(media.url))
      // The picture that the page came with stays.
      .catch(() => {});
  }, [scene, characterId]);

  const isOverdue = useLater(PATIENCE_MS);
  return { hasFailed: !text && (!!error || isOverdue), retry };
}
