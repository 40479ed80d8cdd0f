import { useEffect, useRef } from 'react';
import useSWR from 'swr';
import { reloadHistory } from '#/chat/core/chatHistoryPages';
import { i18n } from '#/i18n/i18n';
import { makeId } from '#/lib/makeId';
import { AppRespCode, lacksGemsForGift, resultCodeOf, wasAnswered } from '#/net/apiResponse';
import { logFailure } from '#/net/logFailure';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { EASTER_CHAT_GIFT_CODES } from '#/relationship/gifts';
import {
  getRelationshipGiftInventory,
  sendMixedRelationshipGift,
  sendRelationshipGift,
} from '#/relationship/relationshipApi';
import type { GiftAnswer } from '#/relationship/types';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { clearWithUser } from '#/stores/userData';
import { showToast } from '#/ui/toasts/showToast';
import { refreshWallet } from '#/wallet/useUserWallet';

/** Gives whether the gift is on its way. */
export type SendGift = (quantity: number) => boolean;

const FLOWER = 'flower';

const useStock = (gift_code: string) =>
  useSWR(`/relationship/gift/inventory?gift_code=${gift_code}`, () =>
    getRelationshipGiftInventory({ gift_code }),
  );

const showError = (text2: string) => showToast({ type: 'error', text2, visibilityTime: 2000 });

function showNewLevel(characterId: string, answer: GiftAnswer | null): void {
  if (!answer?.relationship_level_up_result?.level_changed) return;
  AppEventEmitter.emit('RELATIONSHIP_LEVEL_UPDATED', { characterId });
  reloadHistory({ chatKey: characterId, isStory: false }).catch(() => {});
}

export function sendGoldenEggs(character_id: string, quantity: number): boolean {
  const gift_code = EASTER_CHAT_GIFT_CODES.GOLDEN_EGG;
  sendRelationshipGift({ character_id, gift_code, quantity, pay_mode: 'direct' }).then(
    (answer) => {
      void refreshWallet();
      showNewLevel(character_id, answer);
    },
    (error) => {
      if (lacksGemsForGift(error))
        return useChatModalStore.getState().setGoldenEasterEggNotEnoughModalOpen(true);
      logFailure('send golden egg gift failed', error);
      void refreshWallet();
      showError(i18n.t('Failed to send message'));
    },
  );
  return true;
}

/** The count goes down with every tap, and is the service's again once the last egg has been answered. */
export function useLuckyEggs(character_id: string): { stock: number; send: SendGift } {
  const gift_code = EASTER_CHAT_GIFT_CODES.LUCKY_EGG;
  const { data: stock = 0, mutate } = useStock(gift_code);
  const underWay = useRef(0);
  const count = (change: number) =>
    void mutate((shown = 0) => Math.max(0, shown + change), { revalidate: false });

  async function deliver(quantity: number) {
    underWay.current += 1;
    count(-quantity);
    await sendRelationshipGift({ character_id, gift_code, quantity, pay_mode: 'inventory' }).then(
      (answer) => showNewLevel(character_id, answer),
      (error) => {
        logFailure('send lucky egg gift failed', error);
        count(quantity);
        showError(i18n.t('Failed to send message'));
      },
    );
    underWay.current -= 1;
    if (underWay.current === 0) void mutate();
  }

  return {
    stock,
    send(quantity) {
      if (stock < quantity) useChatModalStore.getState().setLuckyEasterEggNotEnoughModalOpen(true);
      else void deliver(quantity);
      return stock >= quantity;
    },
  };
}

/**
 * By character and quantity, the key of a bunch whose answer is still open. Under the same key the service takes and
 * charges it once, also when the chat was left or another bunch was sent meanwhile.
 */
const openBunches = new Map<string, string>();
clearWithUser(() => openBunches.clear());

/** Flowers come from the stock while it lasts, then for gems; one bunch at a time. */
export function useFlowers(character_id: string): { stock: number; isEmpty: boolean; send: SendGift } {
  const { data, mutate } = useStock(FLOWER);
  const stock = data ?? 0;
  const isUnderWay = useRef(false);

  useEffect(
    () =>
      AppEventEmitter.addListener('MAY_BALL_FLOWER_REWARD_RECEIVED', ({ characterId }) => {
        if (String(characterId) === character_id) void mutate();
      }),
    [character_id, mutate],
  );

  async function deliver(quantity: number) {
    isUnderWay.current = true;
    const bunch = `${character_id} ${quantity}`;
    const idempotency_key = openBunches.get(bunch) ?? `may-ball-flower-${character_id}-${makeId(12)}`;
    openBunches.set(bunch, idempotency_key);
    const close = () => openBunches.get(bunch) === idempotency_key && openBunches.delete(bunch);
    await sendMixedRelationshipGift({ character_id, gift_code: FLOWER, quantity, idempotency_key }).then(
      (answer) => {
        close();
        void refreshWallet();
        return mutate().then(() => showNewLevel(character_id, answer));
      },
      (error) => {
        if (wasAnswered(error)) close();
        void mutate();
        void refreshWallet();
        if (lacksGemsForGift(error)) return useChatModalStore.getState().setGemNotEnoughModalOpen(true);
        const isUnavailable = resultCodeOf(error) === AppRespCode.CodeInternalError;
        showError(i18n.t(isUnavailable ? 'Flowers are unavailable right now' : 'Failed to send flowers'));
      },
    );
    isUnderWay.current = false;
  }

  return {
    stock,
    // One that is still loading is not.
    isEmpty: data !== undefined && stock <= 0,
    send(quantity) {
      if (isUnderWay.current) return false;
      void deliver(quantity);
      return true;
    },
  };
}
