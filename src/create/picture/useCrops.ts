import { LRUCache } from 'lru-cache';
import { useEffect, useEffectEvent, useState } from 'react';
import type { CreateStore } from '#/create/stores/useCreateStore';
import { cropPicture, FACE_FRAME, PORTRAIT_FRAME } from '#/media/cropper/cropPicture';
import type { CropFrame } from '#/media/cropper/useCropRequest';
import { preloadImage } from '#/media/pictureFiles';
import { logFailure } from '#/net/logFailure';
import { clearWithOwner } from '#/stores/userData';
import { useImageHeadArea } from './useImageHeadArea';

/** By a picture's storage key, what was last made of it. */
const faceCropCache = new LRUCache<string, string>({ max: 500, ttl: 3_600_000 });
const imageCropCache = new LRUCache<string, string>({ max: 500, ttl: 3_600_000 });

clearWithOwner(() => {
  faceCropCache.clear();
  imageCropCache.clear();
});

/** The full picture and the face that are made of one chosen picture. Key its component by that picture. */
export function useCrops(store: CreateStore, img: string, imgKey: string, isEdit: boolean) {
  const [shownImage, setShownImage] = useState(() => imageCropCache.get(imgKey) ?? img);
  const [faceUri, setFaceUri] = useState(
    () => faceCropCache.get(imgKey) ?? (isEdit ? store.getState().face : ''),
  );
  const [localCopy, setLocalCopy] = useState('');
  const headArea = useImageHeadArea();

  function showFace(uri: string) {
    faceCropCache.set(imgKey, uri);
    setFaceUri(uri);
  }

  function showImage(uri: string) {
    imageCropCache.set(imgKey, uri);
    setShownImage(uri);
  }

  const prepare = useEffectEvent(() => {
    if (!img) return;
    // The failure has been shown, and the face can be cropped by hand. One that was cropped meanwhile stays.
    const showFound = (uri: string) => showFace(faceCropCache.get(imgKey) ?? uri);
    if (!faceUri) headArea.trigger({ img, imgKey }).then(showFound, () => {});
    preloadImage(img).then(
      (copy) => {
        setLocalCopy(copy);
        if (store.getState().avatarImageKey === imgKey) store.getState().setPrefetchImage(copy);
      },
      (error) => logFailure('Failed to copy the picture:', error),
    );
  });
  useEffect(() => prepare(), []);

  async function crop(frame: CropFrame, show: (uri: string) => void, isAwaited: () => boolean) {
    const uri = await cropPicture(localCopy || img, frame, isAwaited).catch((error) =>
      logFailure('Failed to crop:', error),
    );
    if (uri) show(uri);
  }

  return {
    shownImage,
    faceUri,
    isFindingFace: headArea.isMutating,
    cropImage: (isAwaited: () => boolean) => crop(PORTRAIT_FRAME, showImage, isAwaited),
    cropFace: (isAwaited: () => boolean) => crop(FACE_FRAME, showFace, isAwaited),
  };
}
