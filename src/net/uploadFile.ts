/*
 * Takes a local file through three steps: it finds out name, type and size and checks them against
 * `uploadRules`, asks the service for an upload address, and PUTs the file there. The local checks
 * come first, so that a file the rules refuse costs no request. A failure in a step is thrown as
 * an error that carries a code and the scene. `confirmUpload` is a separate call for after the
 * upload, and takes the `objectKey` that `uploadFile` returned.
 */
import { getFileSize, getFileType, putFile } from '#/platform/files/files';
import { authPost } from './authClient';
import { untilStandstill } from './http';
import {
  UploadConfirmError,
  UploadError,
  UploadPresignError,
  UploadPutError,
  UploadValidationError,
} from './UploadError';
import { type UploadScene, uploadRules } from './uploadScenes';

export interface UploadRequest {
  scene: UploadScene;
  /** Address of a local file, as the pickers give it. */
  fileUri: string;
  /**
   * These three spare the lookups. An empty `filename` or `contentType` counts as not given, while
   * a `fileSize` of 0 is taken as a size.
   */
  filename?: string;
  contentType?: string;
  fileSize?: number;
  /** Told whole percentages while the file is sent. */
  onProgress?: (percent: number) => void;
}

export interface UploadResult {
  scene: UploadScene;
  /** What the service knows the file by. */
  objectKey: string;
  /** Where everybody can see it. */
  cdnUrl: string;
  storageType: string;
  expiresAt: number | string;
}

/**
 * The service's answer under its own field names; `requestPresign` lets it through only when each
 * field is filled.
 */
interface Presign {
  upload_url: string;
  object_key: string;
  cdn_url: string;
  expires_at: number | string;
  storage_type: string;
}

/**
 * Milliseconds between two calls of `onProgress`.
 */
const PROGRESS_INTERVAL = 250;

/**
 * Read in both directions: `typeOf` goes from extension to type, `makeName` from type to the first
 * extension that has it. So the order counts: `image/jpeg` gives `jpg` because that stands before
 * `jpeg`.
 */
const typesByExtension: Record<string, string> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  webp: 'image/webp',
  gif: 'image/gif',
  heic: 'image/heic',
  heif: 'image/heif',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  webm: 'video/webm',
  m4v: 'video/x-m4v',
};

/** A browser's address of a picked file says nothing about its name or type. */
export const isNameless = (fileUri: string) => /^(blob|data):/.test(fileUri);

function nameOf({ fileUri, filename }: UploadRequest): string {
  const lastSegment = isNameless(fileUri) ? '' : /\/([^/?]*)(\?.*)?$/.exec(fileUri)?.[1];
  return filename || lastSegment || '';
}

/** The stored file's address ends as its name does, and tells the players by that what it is. */
function makeName(scene: UploadScene, type: string): string {
  // A type that is not in the table gives a name without an extension.
  const extension = Object.keys(typesByExtension).find((known) => typesByExtension[known] === type);
  return `${scene}_${Date.now()}${extension ? `.${extension}` : ''}`;
}

async function typeOf({ fileUri, contentType }: UploadRequest, filename: string): Promise<string> {
  // Only what follows the last dot counts, in small letters: `photo.JPG` gives `jpg`, and a name
  // without a dot gives an empty string, which finds no type.
  const extension = /\.([^.]+)$/.exec(filename)?.[1]?.toLowerCase() ?? '';
  const known = contentType || typesByExtension[extension];
  if (known) return known;
  // A failed lookup counts as no answer. The general type returned then begins with neither
  // `image/` nor `video/`, so `validate` refuses it.
  const told = isNameless(fileUri) ? await getFileType(fileUri).catch(() => '') : '';
  return told || 'application/octet-stream';
}

async function sizeOf({ scene, fileUri, fileSize }: UploadRequest): Promise<number> {
  if (typeof fileSize === 'number') return fileSize;
  // Stands outside the `try`, or its `invalid_file_uri` would be wrapped as `file_stat_failed`.
  requirePath(scene, fileUri);
  try {
    const size = await getFileSize(fileUri);
    // Thrown inside the `try` on purpose of the code it gets: an empty file and an unreadable one
    // both end as `file_stat_failed`.
    if (!Number.isFinite(size) || size <= 0) throw new Error(`Invalid file size: ${size}`);
    return size;
  } catch (error) {
    throw new UploadValidationError('file_stat_failed', scene, 'Failed to get local file size', error);
  }
}

function requirePath(scene: UploadScene, fileUri: string): void {
  if (!fileUri.replace(/^file:\/\//, '')) {
    throw new UploadValidationError('invalid_file_uri', scene, 'Invalid file uri');
  }
}

function validate(scene: UploadScene, type: string, size: number): void {
  const rule = uploadRules[scene];
  // The types promise a rule for each scene, but a value cast to the type can still lack one at
  // run time. This has to come before `rule` is read.
  if (!rule) throw new UploadValidationError('invalid_scene', scene, `Unsupported upload scene: ${scene}`);
  if (!rule.types.some((prefix) => type.startsWith(prefix))) {
    const message = `content_type ${type} not allowed for scene ${scene}`;
    throw new UploadValidationError('invalid_file_type', scene, message);
  }
  if (size > rule.maxBytes) {
    const message = `file size ${size} exceeds limit ${rule.maxBytes} for scene ${scene}`;
    throw new UploadValidationError('file_too_large', scene, message);
  }
}

async function requestPresign(scene: UploadScene, filename: string, type: string, size: number) {
  const body = { scene, filename, content_type: type, file_size: size };
  // The `catch` belongs to the request alone, so an incomplete answer keeps its own code,
  // `presign_invalid_response`.
  const reply = await authPost<Presign>('/upload/presign', body).catch((error) => {
    throw new UploadPresignError('presign_failed', scene, 'Failed to request upload presign', error);
  });
  // An empty answer becomes an object without fields, and the check below refuses it like one with
  // a missing or empty field.
  const { upload_url, object_key, cdn_url, expires_at, storage_type } = reply ?? {};
  if (!upload_url || !object_key || !cdn_url || !expires_at || !storage_type) {
    throw new UploadError('presign', 'presign_invalid_response', scene, 'Invalid presign response');
  }
  return { upload_url, object_key, cdn_url, expires_at, storage_type };
}

async function send(url: string, contentType: string, { scene, fileUri, onProgress }: UploadRequest) {
  // Written by the transfer's callback and read by the timer, so `onProgress` hears at the timer's
  // pace however often bytes are reported.
  let sent = 0;
  let total = 0;
  const timer = setInterval(() => {
    // Nothing is told until a total is known, which also avoids dividing by zero. 2 of 3 bytes
    // give 66. The timer stops with the transfer, so a caller should take the settled promise as
    // the end, not a 100.
    if (total > 0) onProgress?.(Math.min(100, Math.max(0, Math.floor((sent / total) * 100))));
  }, PROGRESS_INTERVAL);
  try {
    const status = await untilStandstill((signal, onMove) =>
      putFile({
        uri: fileUri,
        url,
        contentType,
        signal,
        onProgress: (bytes, ofBytes) => {
          onMove();
          sent = bytes;
          total = ofBytes;
        },
      }),
    );
    // `putFile` resolves with a status even for a refusal such as 403, so it is turned into an
    // error here and wrapped below as the cause.
    if (status < 200 || status > 299) throw new Error(`Unexpected PUT status: ${status}`);
  } catch (error) {
    throw new UploadPutError('put_failed', scene, 'Failed to upload file via presigned URL', error);
  } finally {
    // Needed on success and failure alike, or the interval would go on calling `onProgress`.
    clearInterval(timer);
  }
}

/** Sends a local file to an address that the service gives out for it. Fails with an `UploadError`. */
export async function uploadFile(request: UploadRequest): Promise<UploadResult> {
  const { scene, fileUri } = request;
  // Kept apart from the made name, because a made name needs the type, and the type may have to
  // come from this one.
  const ownName = nameOf(request);
  const type = await typeOf(request, ownName);
  const size = await sizeOf(request);
  validate(scene, type, size);
  const presign = await requestPresign(scene, ownName || makeName(scene, type), type, size);
  // With a given `fileSize`, `sizeOf` has not looked at the path, so it is checked here before
  // sending.
  requirePath(scene, fileUri);
  await send(presign.upload_url, type, request);
  return {
    scene,
    objectKey: presign.object_key,
    cdnUrl: presign.cdn_url,
    storageType: presign.storage_type,
    expiresAt: presign.expires_at,
  };
}

/** Has an uploaded picture attached to the user, in the scenes that belong to one. */
export async function confirmUpload({ scene, objectKey }: { scene: UploadScene; objectKey: string }) {
  // A scene without a rule ends like one without a path, in `confirm_not_supported`, before any
  // request.
  const path = uploadRules[scene]?.confirmPath;
  if (!path) {
    throw new UploadConfirmError('confirm_not_supported', scene, `Scene ${scene} does not support confirm`);
  }
  try {
    const form = { headers: { 'Content-Type': 'multipart/form-data' } };
    const data = await authPost<{ key: string; url: string }>(path, { object_key: objectKey }, form);
    // Caught just below, so an incomplete answer and a failed request share the code
    // `confirm_failed`.
    if (!data?.key || !data.url) throw new Error('Invalid confirm response');
    return data;
  } catch (error) {
    throw new UploadConfirmError('confirm_failed', scene, 'Failed to confirm upload', error);
  }
}
