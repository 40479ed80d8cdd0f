import type { CreateStore } from './useCreateStore';

/** Waits for an upload that runs beside the form. Gives false when it has ended without a file. */
export async function untilUploaded(
  store: CreateStore,
  flag: 'greetingVideoUploading' | 'gifUploadLoading',
  key: 'greetingVideoKey' | 'gifImageKey',
): Promise<boolean> {
  if (!store.getState()[flag]) return true;
  return new Promise((resolve) => {
    const unsubscribe = store.subscribe((form) => {
      if (form[flag]) return;
      unsubscribe();
      resolve(!!form[key]);
    });
  });
}
