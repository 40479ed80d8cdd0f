import { perUser, type ServiceUser } from '../accounts/users';
import { type Endpoints, forUser, invalid } from '../endpoint';
import { chatOf } from './chats';

const PICTURES = ['moment', 'custom'];
const TYPES = ['default', 'solid', ...PICTURES];

interface Choice {
  characterId: string;
  type: string;
  url?: string;
  materialId?: unknown;
  isForAll: boolean;
}

/** The newest comes first. */
const choicesOf = perUser((): Choice[] => []);

/** A choice for all holds in every chat until that chat gets a newer one of its own. */
function backgroundOf(user: ServiceUser, id: unknown) {
  const own = choicesOf(user).find(({ characterId }) => characterId === id);
  const final = choicesOf(user).find((choice) => choice === own || choice.isForAll);
  return {
    bg_type: own?.type ?? 'default',
    url: own?.url,
    material_id: own?.materialId,
    ...(final &&
      final !== own && { final_bg_type: final.type, final_url: final.url, final_cid: final.characterId }),
  };
}

export const chatBackgroundEndpoints: Endpoints = {
  '/chat/media/get_background': forUser(({ body, user }) => backgroundOf(user, body.character_id)),

  '/chat/media/set_background': forUser(({ body, user }) => {
    const { id } = chatOf(user, body.character_id);
    const type = String(body.type);
    if (!TYPES.includes(type)) throw invalid('Unknown background type');
    const url = typeof body.url === 'string' ? body.url : undefined;
    if (PICTURES.includes(type) && !url) throw invalid('The picture is missing');
    choicesOf(user).unshift({
      characterId: id,
      type,
      url,
      materialId: body.material_id,
      isForAll: body.is_all === true,
    });
    return backgroundOf(user, id);
  }),
};
