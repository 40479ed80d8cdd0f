import { offerDownload } from './offerDownload';

/** A browser saves to its downloads. */
export async function saveTextFile(name: string, text: string): Promise<boolean> {
  const uri = URL.createObjectURL(new Blob([text], { type: 'text/plain;charset=utf-8' }));
  offerDownload(uri, name);
  URL.revokeObjectURL(uri);
  return true;
}
