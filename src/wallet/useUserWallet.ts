import { useEffect } from 'react';
import useSWR from 'swr';
import { logFailure } from '#/net/logFailure';
import { useUserStore } from '#/stores/useUserStore';
import type { UserWalletInfo, WalletReply } from './types';
import { useSubscribeState } from './useSubscribeState';
import { getUserWallet, getUserWalletUrl } from './walletApi';

const CLOCKS_APART_MS = 2000;

function summarize(reply: WalletReply): UserWalletInfo {
  const red = reply.gem_amount ?? 0;
  const blue = reply.left_free_msg_amount ?? 0;
  return {
    gemAmount: red,
    leftFreeMsgAmount: reply.has_inf_msg ? 'inf' : blue,
    nextRefreshTime: reply.next_refresh_time ?? 0,
    totalMsgAmount: reply.has_inf_msg ? 'inf' : red + blue,
    coinAmount: reply.coin_amount ?? 0,
    totalAmount: red + blue,
  };
}

let lastAsked = 0;
let lastShown = 0;

/** Only a reply changes the balances, and never one that a later reply has overtaken. */
async function fetchWallet(): Promise<WalletReply> {
  const number = ++lastAsked;
  const reply = await getUserWallet();
  if (number > lastShown) {
    lastShown = number;
    useSubscribeState.getState().setUserWalletInfo(summarize(reply));
  }
  return reply;
}

/** After whatever gave or cost something, from anywhere. Gives the new balances; nothing if they did not come. */
export async function refreshWallet(): Promise<UserWalletInfo | undefined> {
  if (!useUserStore.getState().userId) return undefined;
  try {
    return summarize(await fetchWallet());
  } catch (error) {
    logFailure('Failed to refresh the wallet:', error);
    return undefined;
  }
}

/** The balances, fetched again when the user returns to the app and when the free gems of a new day are given. */
export function useUserWallet() {
  const userId = useUserStore((state) => state.userId);
  const userWalletInfo = useSubscribeState((state) => state.userWalletInfo);
  const { data, isLoading, error, mutate } = useSWR(userId ? [getUserWalletUrl, userId] : null, fetchWallet);
  const { nextRefreshTime } = userWalletInfo;
  useEffect(() => {
    const wait = nextRefreshTime - Date.now();
    if (wait <= 0) return;
    const timer = setTimeout(refreshWallet, wait + CLOCKS_APART_MS);
    return () => clearTimeout(timer);
  }, [nextRefreshTime]);
  return { data, userWalletInfo, isLoading, error, mutate };
}
