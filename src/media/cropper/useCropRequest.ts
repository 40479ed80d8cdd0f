import { create } from 'zustand';
import type { Rectangle } from '#/media/calculateSquareCrop';
import type { Size } from '#/media/pictureFiles';

/** The size of the result in pixels, or a frame that the user shapes. */
export type CropFrame = (Size & { isRound?: boolean }) | 'free';

export interface CropRequest {
  uri: string;
  size: Size;
  frame: CropFrame;
  /** The chosen area in pixels of the picture; none when the user has cancelled. */
  answer: (area?: Rectangle) => void;
}

/** What the cropper shows; `cropPicture` asks, `CropperHost` draws. */
export const useCropRequest = create<{ request?: CropRequest }>()(() => ({}));
