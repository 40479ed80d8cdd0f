import { useEffect, useRef } from 'react';
import { reloadHistory } from '#/chat/core/chatHistoryPages';
import { i18n } from '#/i18n/i18n';
import { makeId } from '#/lib/makeId';
import { AppRespCode, lacksGemsForGift, resultCodeOf, wasAnswered } from '#/net/apiResponse';
import { inTurn } from '#/net/inTurn';
import { logFailure } from '#/net/logFailure';
import { DoubtError } from '#/net/sendOnce';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { EASTER_CHAT_GIFT_CODES } from '#/relationship/gifts';
import {
  getRelationshipGiftInventory,
  sendMixedRelationshipGift,
  sendRelationshipGift,
} from '#/relationship/relationshipApi';
import type { GiftAnswer } from '#/relationship/types';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { clearWithOwner } from '#/stores/userData';
import { showToast } from '#/ui/toasts/showToast';
import { payGemsOnce } from '#/wallet/payOnce';
import { useAskedOnFocus } from '#/wallet/useAskedOnFocus';
import { refreshWallet } from '#/wallet/useUserWallet';

/** Gives whether the gift is on its way. */
export type SendGift = (quantity: number) => boolean;

const FLOWER = 'flower';
const GEMS_PER_EGG = 1;

/** Gifts come while chatting, and from what is done on other pages. */
function useStock(
  gift_code: string,
  arrival: 'LUCKY_EGG_REWARD_RECEIVED' | 'MAY_BALL_FLOWER_REWARD_RECEIVED',
) {
  const stock = useAskedOnFocus(`/relationship/gift/inventory?gift_code=${gift_code}`, () =>
    getRelationshipGiftInventory({ gift_code }),
  );
  const { mutate } = stock;
  useEffect(() => AppEventEmitter.addListener(arrival, () => void mutate()), [arrival, mutate]);
  return stock;
}

const showError = (text2: string) => showToast({ type: 'error', text2, visibilityTime: 2000 });

/** A gift whose answer was lost may have changed it, too. */
function showNewLevel(characterId: string, answer?: GiftAnswer | null): void {
  if (answer && !answer.relationship_level_up_result?.level_changed) return;
  AppEventEmitter.emit('RELATIONSHIP_LEVEL_UPDATED', { characterId });
  reloadHistory({ chatKey: characterId, isStory: false }).catch(() => {});
}

export function sendGoldenEggs(character_id: string, quantity: number): boolean {
  const gift_code = EASTER_CHAT_GIFT_CODES.GOLDEN_EGG;
  const pay = () =>
    payGemsOnce(
      `${quantity} golden eggs for ${character_id}`,
      character_id,
      () => sendRelationshipGift({ character_id, gift_code, quantity, pay_mode: 'direct' }),
      ({ media_type, red_gem_change, blue_gem_change }) =>
        media_type === gift_code &&
        Number(red_gem_change ?? 0) + Number(blue_gem_change ?? 0) === quantity * GEMS_PER_EGG,
    );
  // Each tap is a gift of its own, and no second try of one that is under way. What one meets, those behind it meet.
  inTurn(gift_code, (before) => Promise.resolve(before).then(pay)).then(
    ({ reply }) => showNewLevel(character_id, reply),
    (error) => {
      if (lacksGemsForGift(error))
        return useChatModalStore.getState().setGoldenEasterEggNotEnoughModalOpen(true);
      logFailure('send golden egg gift failed', error);
      showError(
        error instanceof DoubtError
          ? i18n.t("We can't reach Wexly right now.")
          : i18n.t('Failed to send message'),
      );
    },
  );
  return true;
}

/** The count goes down with every tap, and is the service's again once the last egg has been answered. */
export function useLuckyEggs(character_id: string): { stock: number; send: SendGift } {
  const gift_code = EASTER_CHAT_GIFT_CODES.LUCKY_EGG;
  const { data: stock = 0, mutate } = useStock(gift_code, 'LUCKY_EGG_REWARD_RECEIVED');
  const underWay = useRef(0);
  const isOneLost = useRef(false);
  const count = (change: number) =>
    void mutate((shown = 0) => Math.max(0, shown + change), { revalidate: false });

  async function deliver(quantity: number) {
    underWay.current += 1;
    count(-quantity);
    await sendRelationshipGift({ character_id, gift_code, quantity, pay_mode: 'inventory' }).then(
      (answer) => showNewLevel(character_id, answer),
      (error) => {
        logFailure('send lucky egg gift failed', error);
        isOneLost.current ||= !wasAnswered(error);
        if (!wasAnswered(error)) return;
        count(quantity);
        showError(i18n.t('Failed to send message'));
      },
    );
    underWay.current -= 1;
    if (underWay.current > 0) return;
    // Otherwise there are more because some were given.
    if (!isOneLost.current) return void mutate();
    isOneLost.current = false;
    showNewLevel(character_id);
    const expected = await mutate((shown) => shown, { revalidate: false });
    const left = await mutate(() => getRelationshipGiftInventory({ gift_code }), { revalidate: false }).catch(
      () => undefined,
    );
    if (left === undefined) showError(i18n.t("We can't reach Wexly right now."));
    // What had no answer has not arrived.
    else if (left > Number(expected)) showError(i18n.t('Failed to send message'));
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
clearWithOwner(() => openBunches.clear());

/** Flowers come from the stock while it lasts, then for gems; one bunch at a time. */
export function useFlowers(character_id: string): { stock: number; isEmpty: boolean; send: SendGift } {
  const { data, mutate } = useStock(FLOWER, 'MAY_BALL_FLOWER_REWARD_RECEIVED');
  const stock = data ?? 0;
  const isUnderWay = useRef(false);

  async function deliver(quantity: number) {
    isUnderWay.current = true;
    const bunch = `${character_id} ${quantity}`;
    const idempotency_key = openBunches.get(bunch) ?? `may-ball-flower-${character_id}-${makeId(12)}`;
    openBunches.set(bunch, idempotency_key);
    const close = () => openBunches.get(bunch) === idempotency_key && openBunches.delete(bunch);
    const give = () =>
      sendMixedRelationshipGift({ character_id, gift_code: FLOWER, quantity, idempotency_key });
    const giveAgain = (error: unknown) => {
      if (wasAnswered(error)) throw error;
      return give();
    };
    await give()
      .catch(giveAgain)
      .then(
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
