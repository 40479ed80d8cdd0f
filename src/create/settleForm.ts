import { isRemote } from '#/media/saveMediaToStorage';
import { watchFilling } from './stores/formStores';
import type { CreateState, CreateStore } from './stores/useCreateStore';
import type { UploadedFile } from './types';

/** What goes up beside the form, and the field that tells that it has arrived. */
const uploads = {
  greetingVideoUploading: 'greetingVideoKey',
  gifUploadLoading: 'gifImageKey',
  is_plot_file_uploading: 'plot_file_key',
} as const;

const flags = Object.keys(uploads) as (keyof typeof uploads)[];

/** Gives false when an upload has ended without a file. */
async function untilUploaded(store: CreateStore): Promise<boolean> {
  const awaited = flags.filter((flag) => store.getState()[flag]);
  if (awaited.length === 0) return true;
  return new Promise((resolve) => {
    const unsubscribe = store.subscribe((form) => {
      if (flags.some((flag) => form[flag])) return;
      unsubscribe();
      resolve(awaited.every((flag) => form[uploads[flag]]));
    });
  });
}

/**
 * Before a save: the form once its files are on the service, also a face that exists only on the device. Nothing when
 * one didn't get there, or the form has changed hands.
 */
export async function settleForm(
  store: CreateStore,
  uploadFace: (uri: string) => Promise<UploadedFile>,
): Promise<CreateState | undefined> {
  const isSame = watchFilling(store);
  if (!(await untilUploaded(store))) return undefined;
  const { faceUri } = store.getState();
  if (faceUri && !isRemote(faceUri)) {
    const { key, url } = await uploadFace(faceUri);
    if (store.getState().faceUri === faceUri) store.setState({ face: url, faceUri: url, faceKey: key });
  }
  return isSame() ? store.getState() : undefined;
}
