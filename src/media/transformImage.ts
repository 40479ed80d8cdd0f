import { buildValues } from '#/platform/device/appInfo';
import { serviceOrigin } from '#/platform/device/serviceOrigin';
import { isVideoAddress } from './isVideoAddress';

/** Width in pixels of the covers in lists: two columns of a phone's screen. */
export const DEFAULT_CHARACTER_LIST_IMAGE_WIDTH = 400;

const literally = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** Every host below the media domain. Where the build names none, the host that serves the API has the pictures too. */
const mediaHosts = buildValues.mediaDomain
  ? `https?://[^/]+\\.${literally(buildValues.mediaDomain)}`
  : literally(serviceOrigin);

const mediaAddress = mediaHosts && new RegExp(`(${mediaHosts})(?=/)(?!.*/cdn-cgi/image/)`);

function insertOptions(address: string, options: string): string {
  if (!mediaAddress || isVideoAddress(address)) return address;
  return address.replace(mediaAddress, (origin) => `${origin}/cdn-cgi/image/${options}`);
}

type Address = string | null | undefined;

/**
 * The address at which the service's image server gives a picture in the width that a screen draws; 0 keeps the
 * picture's own. Addresses of other hosts, and of videos, stay as they are.
 */
export const transformImage = (
  address: Address,
  width = DEFAULT_CHARACTER_LIST_IMAGE_WIDTH,
  quality = 90,
): string => insertOptions(address ?? '', `${width ? `width=${width},` : ''}quality=${quality},f=auto`);

/** The same for a picture in its own size: only the format is the server's choice. */
export const transformImageAuto = (address: Address): string => insertOptions(address ?? '', 'f=auto');
