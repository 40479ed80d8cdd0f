/*
 * Loads the picture styles for a signed-in user and sorts them for display. The fetch also writes
 * the order of the ids into the store, and orderStyles later reads that order together with the
 * draft's own styles.
 */
import useSWR from 'swr';
import { getImgStyle, getImgStyleKey } from '#/create/createApi';
import type { CreateState } from '#/create/stores/useCreateStore';
import type { ImageStyle } from '#/create/types';
import { usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { recordsOf } from '#/lib/shapes';
import { useUserStore } from '#/stores/useUserStore';

export function useImageStyle() {
  const store = usePageStore();
  const { language } = useTranslation();
  const userId = useUserStore((state) => state.userId);
  // A null key keeps SWR from fetching until there is a user id.
  const { data, mutate, isLoading } = useSWR(userId ? getImgStyleKey : null, async () => {
    const styles = recordsOf(await getImgStyle(language), 'id');
    store.getState().setImageStyleIndex(styles.map(({ id }) => id));
    return styles;
  });
  return { imgStyleData: data, mutate, isLoading };
}

/** In the service's order, but for those that a draft puts first. */
export function orderStyles(
  styles: ImageStyle[],
  { imageStyleIndex, imageStyles }: CreateState,
): ImageStyle[] {
  // True counts as 1 and false as 0, so subtracting one from the other puts the draft's styles in
  // front.
  const isFirst = ({ id }: ImageStyle) => Number(imageStyles.includes(id));
  const place = ({ id }: ImageStyle) => imageStyleIndex.indexOf(id);
  // With an index of [1, 2, 3] and a draft that holds 3, the order is 3, 1, 2. Sorting a copy
  // matters, since sort works in place and the list passed in may be shared.
  return [...styles].sort((one, other) => isFirst(other) - isFirst(one) || place(one) - place(other));
}
