import { buildValues } from '#/platform/device/appInfo';
import { getDeviceId } from '#/platform/device/deviceInfo';
import { randomBytes } from '#/platform/device/random';
import { getDownloadChannel } from './buildChannel';

/**
 * The device's id, sealed so that only the service can read it: base64 of 12 random bytes, the AES-GCM
 * ciphertext and its tag. Every request gets a seal of its own.
 */
export async function encryptDeviceId(): Promise<string> {
  const id = getDeviceId();
  if (!id) throw new Error('The device has no id');
  const key = Uint8Array.from(atob(buildValues.deviceIdKeys[getDownloadChannel()]), toCode);
  if (key.length !== 16) throw new Error('The device id key must have 16 bytes');
  // Loaded when somebody signs in, not with the first screen.
  const { gcm } = await import('@noble/ciphers/aes.js');
  const iv = randomBytes(12);
  const sealed = gcm(key, iv).encrypt(new TextEncoder().encode(id));
  return btoa(String.fromCharCode(...iv, ...sealed));
}

const toCode = (char: string) => char.charCodeAt(0);
