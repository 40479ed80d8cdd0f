import { File, UploadType } from 'expo-file-system';

export interface UploadRequest {
  /** Address of a local file, as the pickers give it. */
  uri: string;
  url: string;
  contentType: string;
  onProgress?: (sent: number, total: number) => void;
  signal?: AbortSignal;
}

/** Some callers know a bare path. */
const open = (uri: string) => new File(uri.startsWith('/') ? `file://${uri}` : uri);

export interface FormFile {
  uri: string;
  type: string;
  name: string;
}

/** Adds a local file to a form that is about to be sent. */
export async function appendFile(form: FormData, field: string, file: FormFile): Promise<void> {
  // The device's form reads the file itself while it is sent.
  form.append(field, file as unknown as Blob);
}

/** The size of a local file in bytes. */
export async function getFileSize(uri: string): Promise<number> {
  return open(uri).size;
}

/** The content type of a local file, as far as it is known. */
export async function getFileType(uri: string): Promise<string> {
  return open(uri).type;
}

/** Sends a local file with PUT, as a stream; gives the HTTP status. */
export async function putFile({ uri, url, contentType, onProgress, signal }: UploadRequest): Promise<number> {
  const { status } = await open(uri).upload(url, {
    httpMethod: 'PUT',
    uploadType: UploadType.BINARY_CONTENT,
    headers: { 'Content-Type': contentType },
    signal,
    onProgress: ({ bytesSent, totalBytes }) => onProgress?.(bytesSent, totalBytes),
  });
  return status;
}

export const readTextFile = (uri: string): Promise<string> => open(uri).text();

/** Nothing happens when there is no such file. */
export async function deleteFile(uri: string): Promise<void> {
  const file = open(uri);
  if (file.exists) file.delete();
}
