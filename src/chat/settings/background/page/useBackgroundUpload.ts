import { useState } from 'react';
import { uploadChatBackgroundFile } from '#/chat/settings/background/backgroundApi';
import { makeId } from '#/lib/makeId';
import { logFailure } from '#/net/logFailure';

export interface BackgroundUploadFile {
  id: string;
  localUri: string;
  status: 'uploading' | 'success' | 'error';
  /** In per cent. */
  progress: number;
  resultUrl?: string;
}

/** The picture that was picked last, on its way to the service. What an earlier one still reports is void. */
export function useBackgroundUpload() {
  const [file, setFile] = useState<BackgroundUploadFile>();

  async function send(id: string, localUri: string) {
    const report = (change: Partial<BackgroundUploadFile>) =>
      setFile((now) => (now?.id === id && now.status === 'uploading' ? { ...now, ...change } : now));
    setFile({ id, localUri, status: 'uploading', progress: 0 });
    const uploaded = await uploadChatBackgroundFile(localUri, (progress) => report({ progress })).catch(
      (error) => logFailure('Upload failed', error),
    );
    report(
      uploaded?.url
        ? { status: 'success', progress: 100, resultUrl: uploaded.url }
        : { status: 'error', progress: 0 },
    );
  }

  return {
    file,
    upload: (localUri: string) => send(makeId(8), localUri),
    retry: () => file?.status === 'error' && send(file.id, file.localUri),
  };
}
