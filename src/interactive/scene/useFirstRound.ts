import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { useAwaitedAnswer } from '#/chat/core/useAwaitedAnswer';
import { useChatHistory } from '#/chat/core/useChatHistory';
import { replaceCharIntroductionPlaceHolders } from '#/chat/text/replaceCharIntroductionPlaceHolders';
import { getLastChatMedia } from '#/chatdata/chatMediaApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache, type MessageStoreState } from '#/chatdata/state/getMsgCache';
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

/**
 * Gives the scene the character's latest message and the chat's latest picture to begin with. What the device
 * knows of the chat may lie rounds behind, unless it is `isUpToDate`.
 */
export function useFirstRound(scene: Scene, characterId: string, isUpToDate: boolean) {
  const { data, error, isLoadingMore, mutate } = useChatHistory(characterId);
  const { text, isOnlyGreeting } = useStore(getMsgCache(characterId), useShallow(findCandidate));

  const answer = error ?? data;
  const [staleAnswer] = useState(isUpToDate ? undefined : answer);
  const [isHistoryLoaded, setIsHistoryLoaded] = useState(false);
  if (!isHistoryLoaded && !isLoadingMore && answer !== staleAnswer) setIsHistoryLoaded(true);
  const isOverdue = useLater(PATIENCE_MS);

  // The chat was left for the scene while the character still answered.
  const isAnswerComing = useAwaitedAnswer({ chatKey: characterId, isStory: false }, isHistoryLoaded);
  const mayBegin = (isHistoryLoaded && !isAnswerComing) || isOverdue;

  const withNames = useEffectEvent((said: string) =>
    replaceCharIntroductionPlaceHolders(said, getChatPreloadCache(characterId).getState().nickname ?? ''),
  );
  useEffect(() => {
    if (text && mayBegin) scene.enterRound(withNames(text), isOnlyGreeting);
  }, [scene, text, isOnlyGreeting, mayBegin]);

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

  return { hasFailed: !text && (!!error || isOverdue), retry };
}
