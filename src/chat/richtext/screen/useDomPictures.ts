import { useEffect, useState } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { readPackagedPicture } from '#/platform/pictures/packagedPicture';

const addresses = new Map<ImageSourcePropType, string>();

/** The page can't fetch the app's files: they travel inside its snapshots. */
async function toDomAssetUri(picture: ImageSourcePropType): Promise<string> {
  const address = addresses.get(picture) ?? (await readPackagedPicture(picture));
  addresses.set(picture, address);
  return address;
}

/** A table of packaged pictures as addresses that the page can show, once all of them are read. */
export function useDomPictures<Name extends string | number>(pictures: Record<Name, ImageSourcePropType>) {
  const [read, setRead] = useState<Record<Name, string>>();
  useEffect(() => {
    const entries = Object.entries<ImageSourcePropType>(pictures);
    Promise.all(entries.map(async ([name, picture]) => [name, await toDomAssetUri(picture)])).then(
      (all) => setRead(Object.fromEntries(all)),
      (error) => console.warn('Failed to prepare DOM chat assets', error),
    );
  }, [pictures]);
  return read;
}
