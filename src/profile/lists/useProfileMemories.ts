import useSWRInfinite from 'swr/infinite';
import { getSelfPlotList, getSelfPlotListKey } from '#/character/memory/plotApi';
import { ReviewStage } from '#/create/ReviewStage';
import { useUserStore } from '#/stores/useUserStore';
import { usePaging } from '#/ui/scrolling/usePaging';
import { useScreenFocus } from '#/ui/useScreenFocus';

/** A review ends without the app being told. */
const REFRESH_MS = 30_000;

const PARAMS = { size: 20, review_stage: ReviewStage.All, nsfw: false };

/** The memories that the signed-in user has saved. */
export function useProfileMemories() {
  const userId = useUserStore((state) => state.userId);
  const list = useSWRInfinite(getSelfPlotListKey(PARAMS, userId), ({ req }) => getSelfPlotList(req), {
    refreshInterval: useScreenFocus() ? REFRESH_MS : 0,
    revalidateOnFocus: false,
    revalidateOnMount: true,
  });
  const { data, error, isLoading, isValidating, mutate } = list;
  const memoryDataList = [...new Map(data?.flat().map((entry) => [entry.plot.plot_id, entry])).values()];
  return {
    memoryDataList,
    isMemoryLoading: isLoading,
    hasMemoryFailed: !!error && !data,
    memoIsValidating: isValidating,
    memoMutate: () => mutate(),
    loadMoreMemory: usePaging(list, memoryDataList.length < (data?.[0]?.[0]?.total ?? 0)).loadMore,
  };
}
