import useSWRInfinite from 'swr/infinite';
import { ReviewStage } from '#/create/ReviewStage';
import { useTranslation } from '#/i18n/useTranslation';
import { joinCreatedPages } from '#/profile/createdItems';
import { getCreatedList, getCreatedListKey } from '#/profile/profileApi';
import { useUserStore } from '#/stores/useUserStore';

/** The characters, stories and games of the signed-in user, in the service's order. */
export function useCreatedList() {
  const userId = useUserStore((state) => state.userId);
  const language_code = useTranslation().language;
  const { data, error, isLoading, isValidating, setSize, mutate } = useSWRInfinite(
    userId
      ? getCreatedListKey({ size: 10, review_stage: ReviewStage.All, language_code }, userId)
      : () => null,
    ({ req }) => getCreatedList(req),
    { keepPreviousData: true },
  );
  const createdList = joinCreatedPages(data);

  return {
    createdList,
    isCreatedLoading: isLoading,
    hasCreatedFailed: !!error && !data,
    createdMutate: () => mutate(),
    loadMoreCreated: () => {
      if (data && !isValidating && createdList.length < (data[0]?.total ?? 0)) void setSize(data.length + 1);
    },
  };
}
