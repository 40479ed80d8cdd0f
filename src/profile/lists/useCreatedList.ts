import { mutate } from 'swr';
import useSWRInfinite, { unstable_serialize } from 'swr/infinite';
import { ReviewStage } from '#/create/ReviewStage';
import { i18n } from '#/i18n/i18n';
import { useTranslation } from '#/i18n/useTranslation';
import { joinCreatedPages } from '#/profile/createdItems';
import { getCreatedList, getCreatedListKey } from '#/profile/profileApi';
import type { CreatedPage } from '#/profile/types';
import { useUserStore } from '#/stores/useUserStore';
import { usePaging } from '#/ui/scrolling/usePaging';

const keyOf = (language_code: string, userId: string) =>
  getCreatedListKey({ size: 10, review_stage: ReviewStage.All, language_code }, userId);

/** A work as it was just saved stands in the list until that is read again, and if it can't be. */
export const showSavedWork = (type: 'character' | 'story', id: string, saved: object): void =>
  void mutate<CreatedPage[]>(
    unstable_serialize(keyOf(i18n.language, useUserStore.getState().userId ?? '')),
    (pages) =>
      pages?.map(({ list, ...page }) => ({
        ...page,
        list: list?.map((item) =>
          item.item_type === type && item.item_id === id
            ? { ...item, [type]: { ...(item[type] ?? item), ...saved } }
            : item,
        ),
      })),
    { revalidate: false },
  );

/** The characters, stories and games of the signed-in user, in the service's order. */
export function useCreatedList() {
  const userId = useUserStore((state) => state.userId);
  const language_code = useTranslation().language;
  const list = useSWRInfinite(
    userId ? keyOf(language_code, userId) : () => null,
    ({ req }) => getCreatedList(req),
    { keepPreviousData: true },
  );
  const { data, error, isLoading, mutate } = list;
  const createdList = joinCreatedPages(data);

  return {
    createdList,
    isCreatedLoading: isLoading,
    hasCreatedFailed: !!error && !data,
    createdMutate: () => mutate(),
    loadMoreCreated: usePaging(list, createdList.length < (data?.[0]?.total ?? 0)).loadMore,
  };
}
