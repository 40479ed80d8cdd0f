import { createDecipheriv } from 'node:crypto';
import { type Call, invalid } from '../endpoint';
import { settings } from '../settings';

const IV_BYTES = 12;
const TAG_BYTES = 16;

/** The device of a sign-in request, out of its seal. The key is that of the channel which the request names. */
export function deviceOf({ headers }: Call): string {
  try {
    const key = settings.deviceIdKeys[String(headers['x-download-channel'])]!;
    const sealed = Buffer.from(String(headers['x-client-id']), 'base64');
    const cipher = createDecipheriv('aes-128-gcm', Buffer.from(key, 'base64'), sealed.subarray(0, IV_BYTES), {
      authTagLength: TAG_BYTES,
    });
    cipher.setAuthTag(sealed.subarray(-TAG_BYTES));
    const id = cipher.update(sealed.subarray(IV_BYTES, -TAG_BYTES), undefined, 'utf8') + cipher.final('utf8');
    if (id) return id;
  } catch {
    // A missing, broken or foreign seal.
  }
  throw invalid('Unknown device');
}
