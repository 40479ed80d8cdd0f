import { mutate as mutateCache } from 'swr';
import useSWRInfinite, { unstable_serialize } from 'swr/infinite';
import { uniqueByKey } from '#/lib/lists';
import { getProfileCardList } from '#/net/catalogueApi';
import { useUserStore } from '#/stores/useUserStore';
import { toggleDefaultRoleCardList } from './defaultRoleCard';
import { profileCardPageKeys } from './roleCardKeys';

/** The signed-in user's role cards, the same on every screen. One that shows them reads them again when it opens. */
export function useRoleCard() {
  const userId = useUserStore((state) => state.userId);
  const {
    data: pages,
    error,
    isLoading,
    isValidating,
    setSize,
    mutate,
  } = useSWRInfinite(
    (page) => (userId ? profileCardPageKeys(userId)(page) : null),
    ({ req }) => getProfileCardList(req),
    // Else each tile that is drawn would ask for it.
    { revalidateFirstPage: false },
  );
  const roleCardList = uniqueByKey(pages?.flatMap((page) => page.list ?? []) ?? [], 'profile_card_id');

  return {
    roleCardList,
    roleCardDataNum: roleCardList.length,
    /** Not so while the list is unknown. */
    hasNoRoleCard: !!pages && roleCardList.length === 0,
    isRoleCardLoading: isLoading,
    hasRoleCardFailed: !!error && !pages,
    roleCardIsValidating: isValidating,
    /** True when nothing is left to load. */
    async loadMoreRoleCard(): Promise<boolean> {
      if (!pages) return !isValidating;
      if (roleCardList.length >= (pages[0]?.total ?? 0)) return true;
      await setSize(pages.length + 1);
      return false;
    },
    /** At once, and without asking the service. */
    mututeDefaultRoleCard: (cardId: string) =>
      void mutate((kept) => toggleDefaultRoleCardList(kept, cardId), { revalidate: false }),
    roleCardMutate: () => mutate(),
  };
}

/** For whoever changes the newest cards without showing the list. */
export async function refreshRoleCards(): Promise<void> {
  const keyOf = profileCardPageKeys(useUserStore.getState().userId ?? '');
  // The list asks only for the pages that it lacks.
  await mutateCache(keyOf(0), undefined, { revalidate: false });
  await mutateCache(unstable_serialize(keyOf));
}
