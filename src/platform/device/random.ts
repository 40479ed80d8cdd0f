import { getRandomBytes, randomUUID } from 'expo-crypto';

/** Bytes from the device's cryptographic source. */
export const randomBytes = (count: number): Uint8Array => getRandomBytes(count);

/** A random version 4 UUID. */
export const randomId = (): string => randomUUID();
