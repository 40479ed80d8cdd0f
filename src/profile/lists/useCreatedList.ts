import useSWRInfinite from 'swr/infinite';
import { ReviewStage } from '#/create/ReviewStage';
import { useTranslation } from '#/i18n/useTranslation';
import { joinCreatedPages } from '#/profile/createdItems';
import { getCreatedList, getCreatedListKey } from '#/profile/profileApi';
import { useUserStore } from '#/stores/useUserStore';
import { usePaging } from '#/ui/scrolling/usePaging';

/** The characters, stories and games of the signed-in user, in the service's order. */
export function useCreatedList() {
  const userId = useUserStore((state) => state.userId);
  const language_code = useTranslation().language;
  const list = useSWRInfinite(
    userId
      ? getCreatedListKey({ size: 10, review_stage: ReviewStage.All, language_code }, userId)
      : () => null,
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
