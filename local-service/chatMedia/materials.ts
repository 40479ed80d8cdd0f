import { perUser, type ServiceUser } from '../accounts/users';
import { nowInSeconds } from '../clock';
import { pictureAddresses, type Shot, videoAddresses } from '../pictures/shots';
import { hasRoleCardWithPicture } from '../roleCards/roleCards';
import { noteDeed } from '../wallet/deeds';

/** A picture or video that was made in a chat. The history and the moments show the same record. */
export interface Material {
  /** That of a reel begins with "long_video_task", and is the id of its task too. */
  id: string;
  /** Id of the character or story. */
  chatId: string;
  type: 'image' | 'video';
  shot: Shot;
  /** Unix seconds. */
  createdAt: number;
  /** Unix seconds; none while it is not among the favourites. */
  collectedAt?: number;
  /** Of reels. */
  isPublished?: boolean;
  /** Histories that still hold it leave it out. */
  isDeleted?: boolean;
}

type Wish = Pick<Material, 'chatId' | 'type'> & Pick<Shot, 'form'> & { createdAt?: number };

const kept = perUser(() => ({ materials: [] as Material[], takes: 0 }));

/** A material that is not the user's yet: see `keepMaterial`. Its files are made when they are asked for. */
export function planMaterial(user: ServiceUser, { chatId, type, form, createdAt }: Wish): Material {
  const take = ++kept(user).takes;
  return {
    id: `${form === 'reel' ? 'long_video_task' : 'material'}_${chatId}_${take}`,
    chatId,
    type,
    shot: { of: chatId, take, form },
    createdAt: createdAt ?? nowInSeconds(),
  };
}

export function keepMaterial(user: ServiceUser, material: Material): Material {
  kept(user).materials.push(material);
  if (material.type === 'video' && hasRoleCardWithPicture(user)) noteDeed(user, 'roleCardVideo');
  return material;
}

export const addMaterial = (user: ServiceUser, wish: Wish): Material =>
  keepMaterial(user, planMaterial(user, wish));

/** What a user has from one chat, or from all; the newest first. */
export const materialsOf = (user: ServiceUser, chatId?: string): Material[] =>
  kept(user)
    .materials.filter((material) => !material.isDeleted && (!chatId || material.chatId === chatId))
    .reverse()
    .sort((one, other) => other.createdAt - one.createdAt);

export const findMaterial = (user: ServiceUser, id: unknown): Material | undefined =>
  materialsOf(user).find((material) => material.id === id);

export function deleteMaterial(material: Material): void {
  material.isDeleted = true;
}

/** Where its files are. A picture is its own cover. */
export function addressesOf({ type, shot }: Material, origin: string) {
  if (type === 'video') return videoAddresses(shot, origin);
  const picture = pictureAddresses(shot, origin);
  return { ...picture, cover_url: picture.url };
}
