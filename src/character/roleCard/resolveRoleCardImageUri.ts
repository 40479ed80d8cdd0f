import type { RoleCardInfo } from '#/net/types';
import { buildValues } from '#/platform/device/appInfo';
import { serviceOrigin } from '#/platform/device/serviceOrigin';

const imageBase = buildValues.imageBaseUrl || `${serviceOrigin}/media/uploads/`;

/** Empty for a card without a picture. */
export function resolveRoleCardImageUri(card?: Partial<RoleCardInfo> | null): string {
  if (card?.role_pic_url) return card.role_pic_url;
  if (!card?.role_pic) return '';
  return /^https?:\/\//i.test(card.role_pic) ? card.role_pic : imageBase + card.role_pic;
}
