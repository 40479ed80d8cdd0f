import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { type UploadScene, uploadRules } from '../../src/net/uploadScenes';
import type { ServiceUser } from '../accounts/users';
import { nowInSeconds } from '../clock';
import { invalid } from '../endpoint';
import { sendFile } from '../server/sendFile';

/** A file that a user has announced. */
interface Upload {
  owner: string;
  scene: UploadScene;
  type: string;
  size: number;
  /** Whoever knows it may send the file. */
  signature: string;
  expiresAt: number;
}

export interface PictureFacts {
  /** In pixels. */
  head: { x: number; y: number; w: number; h: number };
  color: string;
}

/** A file that is there, however it came. */
interface StoredFile {
  owner: string;
  type: string;
  name: string;
  /** In bytes; 0 for what is made when it is first read. */
  size: number;
  /** Of a text. */
  beginning?: string;
  /** Of a picture that was drawn here. */
  facts?: PictureFacts;
  read: () => Promise<Buffer>;
}

const files = new Map<string, StoredFile>();

export const findFile = (key: string): StoredFile | undefined => files.get(key);

/** Keeps a file that came in a form or is made here; gives its key. */
export function addFile(
  file: Pick<StoredFile, 'owner' | 'type' | 'name' | 'facts'>,
  content: Buffer | (() => Promise<Buffer>),
  key = `files/${randomUUID()}.${file.type.startsWith('text/') ? 'txt' : file.type.split('/')[1]}`,
): string {
  if (typeof content === 'function') files.set(key, { ...file, size: 0, read: content });
  else {
    const beginning = file.type.startsWith('text/')
      ? content.toString('utf8', 0, 400).slice(0, 100)
      : undefined;
    files.set(key, { ...file, size: content.length, beginning, read: async () => content });
  }
  return key;
}

const ADDRESS_SECONDS = 15 * 60;
const uploads = new Map<string, Upload>();

/** The address of a stored picture, given its key or already its address. */
export function storedUrl(key: string, origin: string): string {
  if (!key || /^https?:/.test(key)) return key;
  const [, name] = /^user\/avatar\/default\/(\w+\.png)$/.exec(key) ?? [];
  return name ? `${origin}/media/avatars/${name}` : `${origin}/media/uploads/${key}`;
}

interface Announcement {
  scene: UploadScene;
  filename: string;
  content_type: string;
  file_size: number;
}

export function announceUpload(user: ServiceUser, file: Announcement, origin: string) {
  const { scene, filename, content_type: type, file_size: size } = file;
  const rule = Object.hasOwn(uploadRules, scene) ? uploadRules[scene] : undefined;
  if (
    !rule?.types.some((prefix) => String(type).startsWith(prefix)) ||
    !(size >= 0 && size <= rule.maxBytes)
  ) {
    throw invalid('This file is not accepted');
  }
  // The key becomes part of an address.
  const extension = /\.\w{1,8}$/.exec(String(filename))?.[0] ?? '';
  const key = `${scene}/${randomUUID()}${extension.toLowerCase()}`;
  const signature = randomUUID();
  const expiresAt = nowInSeconds() + ADDRESS_SECONDS;
  uploads.set(key, { owner: user.id, scene, type, size, signature, expiresAt });
  const url = storedUrl(key, origin);
  return {
    upload_url: `${url}?signature=${signature}`,
    object_key: key,
    cdn_url: url,
    expires_at: expiresAt,
    storage_type: 'local',
  };
}

/** Makes sure that a file has come, from this user and for this scene. */
export function requireUpload(user: ServiceUser, key: string, scene: UploadScene): void {
  const upload = uploads.get(key);
  if (!files.has(key) || upload?.owner !== user.id || upload.scene !== scene) {
    throw invalid('No such file');
  }
}

/** Takes and serves the files themselves, as a storage service beside the API would. */
export async function answerUpload(
  key: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const upload = uploads.get(key);
  if (request.method !== 'PUT') {
    const file = files.get(key);
    if (!file) return void response.writeHead(404).end();
    return sendFile(request, response, await file.read(), file.type);
  }
  const signature = new URL(request.url ?? '', 'http://localhost').searchParams.get('signature');
  if (upload?.signature !== signature || upload.expiresAt < nowInSeconds()) {
    return void response.writeHead(403).end();
  }
  const isAnnounced =
    request.headers['content-type'] === upload.type &&
    // A size of 0 was not known beforehand.
    [0, Number(request.headers['content-length'])].includes(upload.size);
  if (!isAnnounced) return void response.writeHead(400).end();
  const bytes = await buffer(request);
  if (bytes.length > uploadRules[upload.scene].maxBytes) return void response.writeHead(413).end();
  addFile({ owner: upload.owner, type: upload.type, name: key }, bytes, key);
  response.writeHead(200).end();
}
