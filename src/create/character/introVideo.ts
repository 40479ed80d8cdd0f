import { uploadGreetingVideo } from '#/create/createApi';
import type { CreateStore } from '#/create/stores/useCreateStore';
import { i18n } from '#/i18n/i18n';
import { logFailure } from '#/net/logFailure';
import { pickVideo } from '#/platform/files/mediaPicker';
import { showToast } from '#/ui/toasts/showToast';

const MOST_BYTES = 100 * 1024 * 1024;

export const handleRemoveGreetingVideo = (store: CreateStore): void =>
  store.setState({
    greetingVideoUri: '',
    greetingVideoUrl: '',
    greetingVideoKey: '',
    greetingVideoUploading: false,
  });

/** Picks a video, shows it at once and uploads it. The upload counts only while the form still shows that file. */
export async function handleSelectGreetingVideo(store: CreateStore): Promise<void> {
  if (store.getState().greetingVideoUploading) return;
  let uri = '';
  const isShown = () => store.getState().greetingVideoUri === uri;
  try {
    const video = await pickVideo();
    if (!video) return;
    if ((video.fileSize ?? 0) > MOST_BYTES) {
      return showToast({ type: 'error', text2: i18n.t('Upload Failed: File size exceeds 100MB.') });
    }
    uri = video.uri;
    store.setState({ greetingVideoUri: uri, greetingVideoUploading: true });
    const { key, url } = await uploadGreetingVideo(uri);
    if (isShown())
      store.setState({ greetingVideoUrl: url, greetingVideoKey: key, greetingVideoUploading: false });
  } catch (error) {
    if (!isShown()) return;
    logFailure('Failed to upload the intro video:', error);
    showToast({ type: 'error', text2: i18n.t('Upload Failed') });
    handleRemoveGreetingVideo(store);
  }
}
