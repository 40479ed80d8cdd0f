import type { CreateStore } from './useCreateStore';

/** What goes up beside the form, and the field that tells that it has arrived. */
const uploads = {
  greetingVideoUploading: 'greetingVideoKey',
  gifUploadLoading: 'gifImageKey',
  is_plot_file_uploading: 'plot_file_key',
} as const;

const flags = Object.keys(uploads) as (keyof typeof uploads)[];

/** Waits for the uploads that run beside the form. Gives false when one has ended without a file. */
export async function untilUploaded(store: CreateStore): Promise<boolean> {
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
