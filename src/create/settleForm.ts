import { isRemote } from '#/media/saveMediaToStorage';
import { logFailure } from '#/net/logFailure';
import { watchFilling } from './stores/formStores';
import type { CreateState, CreateStore } from './stores/useCreateStore';
import type { UploadedFile } from './types';

/** Whether files go up beside the form. */
export const isUploading = (form: CreateState): boolean =>
  form.greetingVideoUploading || form.gifUploadLoading || form.is_plot_file_uploading;

async function untilUploaded(store: CreateStore): Promise<void> {
  while (isUploading(store.getState())) {
    await new Promise<void>((resolve) => {
      const unsubscribe = store.subscribe(() => {
        unsubscribe();
        resolve();
      });
    });
  }
}

/**
 * Before a save: the form once its files are on the service, also a face that exists only on the device. A file that
 * fails, or is taken out meanwhile, is left out. Nothing when the form has changed hands.
 */
export async function settleForm(
  store: CreateStore,
  uploadFace: (uri: string) => Promise<UploadedFile>,
  /** Brings the form of something stored up to date. */
  read: false | (() => Promise<void>) = false,
): Promise<CreateState | undefined> {
  const isSame = watchFilling(store);
  await untilUploaded(store);
  const { faceUri } = store.getState();
  if (faceUri && !isRemote(faceUri)) {
    const { key, url } = await uploadFace(faceUri);
    if (store.getState().faceUri === faceUri) store.setState({ face: url, faceUri: url, faceKey: key });
  }
  // Where it can't be read now, it goes out as it was last known.
  if (read) await read().catch((error) => logFailure('Failed to read the stored record:', error));
  return isSame() ? store.getState() : undefined;
}
