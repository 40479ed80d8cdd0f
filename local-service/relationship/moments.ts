import {
  addressesOf,
  deleteMaterial,
  findMaterial,
  type Material,
  materialsOf,
} from '../chatMedia/materials';
import { now } from '../clock';
import { type Endpoints, forUser, invalid, page, type UserCall } from '../endpoint';

function recordOf(material: Material, origin: string) {
  const { url, watermark_url, cover_url } = addressesOf(material, origin);
  return {
    material_id: material.id,
    material_type: material.type,
    material_url: url,
    watermark_material_url: watermark_url,
    cover_url,
    created_at: material.createdAt,
    is_collected: !!material.collectedAt,
    collected_at: Math.floor(material.collectedAt ?? 0),
    is_published: !!material.isPublished,
    item_id: material.chatId,
    item_type: 'character',
  };
}

const pageOf = (materials: Material[], { body, origin }: UserCall) => ({
  total: materials.length,
  moments: page(materials, body.page, body.size, 1).map((material) => recordOf(material, origin)),
});

const momentsIn = ({ user, body }: UserCall) => materialsOf(user, String(body.item_id));

function momentIn({ user, body }: UserCall): Material {
  const material = findMaterial(user, body.material_id);
  if (!material) throw invalid('Moment does not exist');
  return material;
}

/** Moments are the pictures and videos that were made in a chat. */
export const momentEndpoints: Endpoints = {
  '/user/moment/list': forUser((call) => pageOf(momentsIn(call), call)),
  '/user/moment/favorite': forUser((call) => {
    const collected = momentsIn(call).filter(({ collectedAt }) => collectedAt);
    return pageOf(
      collected.sort((one, other) => other.collectedAt! - one.collectedAt!),
      call,
    );
  }),
  '/user/moment/collect': forUser((call) => {
    // With its fraction, so that two of one second keep their order.
    momentIn(call).collectedAt = call.body.is_collect ? now() / 1000 : undefined;
  }),
  '/user/moment/delete': forUser((call) => {
    deleteMaterial(momentIn(call));
    return { del_status: true };
  }),
};
