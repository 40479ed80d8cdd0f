import { getFaceArea, getFaceAreaKey } from '#/create/createApi';
import { useMutation } from '#/create/useMutation';
import { i18nKey } from '#/i18n/i18nKey';
import { calculateSquareCrop } from '#/media/calculateSquareCrop';
import { cropImage, getImageSize } from '#/media/pictureFiles';
import { toastFailure } from '#/ui/toasts/toastFailure';

/** Cuts the square around the head out of a stored picture; gives the file. A failure is shown, and rejects. */
export async function cutFace({ img, imgKey }: { img: string; imgKey: string }): Promise<string> {
  try {
    const [{ x, y, w, h }, { width, height }] = await Promise.all([getFaceArea(imgKey), getImageSize(img)]);
    return await cropImage(img, calculateSquareCrop(width, height, x, y, w, h), imgKey);
  } catch (error) {
    toastFailure(error, i18nKey('Failed to get face area'));
    throw error;
  }
}

export const useImageHeadArea = () => useMutation(getFaceAreaKey, cutFace);
