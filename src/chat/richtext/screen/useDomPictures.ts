import type { ImageSourcePropType } from 'react-native';
import useSWRImmutable from 'swr/immutable';
import { toDomAssetUri } from '#/platform/pictures/packagedPicture';

/**
 * A table of packaged pictures as addresses that the page can show, once all of them are read. It can't fetch the
 * app's files: they travel inside its snapshots.
 */
export function useDomPictures<Name extends string | number>(pictures: Record<Name, ImageSourcePropType>) {
  const { data } = useSWRImmutable(['pictures for pages', pictures], async () => {
    const entries = Object.entries<ImageSourcePropType>(pictures);
    const read = entries.map(async ([name, picture]) => [name, await toDomAssetUri(picture)]);
    return Object.fromEntries(await Promise.all(read)) as Record<Name, string>;
  });
  return data;
}
