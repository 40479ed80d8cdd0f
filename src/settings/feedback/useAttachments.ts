import { useState } from 'react';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';
import { uploadRules } from '#/net/uploadScenes';
import { pickPictures, pickVideo } from '#/platform/files/mediaPicker';
import { showAlert } from '#/platform/showAlert';
import { showToast } from '#/ui/toasts/showToast';

const maxImages = 8;

/** The pictures and the one video of a feedback, by their addresses on the device. */
export function useAttachments() {
  const { t } = useTranslation();
  const [images, setImages] = useState<string[]>([]);
  const [video, setVideo] = useState<string>();

  async function addImages() {
    const room = maxImages - images.length;
    const picked = await pickPictures(room).catch((error) => logFailure('Error picking images: ', error));
    if (!picked) return;
    const { pictures, isWhole } = picked;
    if (!isWhole) showToast({ type: 'error', text2: t('Failed to upload image') });
    setImages((held) => [...held, ...pictures.map(({ uri }) => uri)].slice(0, maxImages));
    if (pictures.length > room) {
      showAlert(t('Maximum Images'), t('Only the first {{maxImages}} images have been added', { maxImages }));
    }
  }

  async function addVideo() {
    const picked = await pickVideo().catch((error) => {
      logFailure('Error picking video: ', error);
      showToast({ type: 'error', text2: t('Upload Failed') });
    });
    if (!picked) return;
    if ((picked.fileSize ?? 0) <= uploadRules.feedback_video.maxBytes) setVideo(picked.uri);
    else showToast({ type: 'error', text2: t('Upload Failed: File size exceeds 100MB.') });
  }

  return {
    images,
    video,
    hasRoom: images.length < maxImages,
    addImages,
    addVideo,
    removeImage: (index: number) => setImages((held) => held.filter((_, at) => at !== index)),
    removeVideo: () => setVideo(undefined),
  };
}
