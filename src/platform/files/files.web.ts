import type { FormFile, UploadRequest } from './files';

/** A picked file is a "blob:" or "data:" address here. */
async function readFile(uri: string): Promise<Blob> {
  return (await fetch(uri)).blob();
}

export async function appendFile(form: FormData, field: string, file: FormFile): Promise<void> {
  form.append(field, new Blob([await readFile(file.uri)], { type: file.type }), file.name);
}

export async function getFileSize(uri: string): Promise<number> {
  return (await readFile(uri)).size;
}

export async function getFileType(uri: string): Promise<string> {
  return (await readFile(uri)).type;
}

export async function putFile({ uri, url, contentType, onProgress, signal }: UploadRequest): Promise<number> {
  const file = await readFile(uri);
  return new Promise((resolve, reject) => {
    // `fetch` does not tell how much has been sent.
    const request = new XMLHttpRequest();
    request.open('PUT', url);
    request.setRequestHeader('Content-Type', contentType);
    request.upload.onprogress = ({ loaded, total }) => onProgress?.(loaded, total);
    request.onload = () => resolve(request.status);
    request.onerror = () => reject(new Error('The file could not be sent'));
    request.onabort = request.onerror;
    signal?.addEventListener('abort', () => request.abort());
    request.send(file);
  });
}

export const readTextFile = async (uri: string): Promise<string> => (await readFile(uri)).text();

export const deleteFile = async (uri: string): Promise<void> => URL.revokeObjectURL(uri);
