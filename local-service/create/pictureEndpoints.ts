import { perUser, type ServiceUser } from '../accounts/users';
import { type Endpoints, forAnyone, forUser, invalid, pause } from '../endpoint';
import { refundGems, spendGems } from '../gems';
import { isForbidden } from '../isForbidden';
import { styles } from '../pictures/sketches';
import { settings } from '../settings';
import { addFile, storedUrl } from '../uploads/uploads';
import { addPortrait } from './portraits';
import { studyPicture } from './studyPicture';

const GENERATION_GEMS = 20;
const GENERATION_MS = 3000;
const MOST_PICTURES = 4;
const MiB = 1024 * 1024;

const samples = styles.map((style) => ({ style, key: addPortrait('', 'a woman', style.id, style).image }));

/** So that the same description never gives the same pictures twice. */
const takesOf = perUser(() => ({ count: 0 }));

async function keepPart(user: ServiceUser, part: unknown, types: RegExp, mostBytes: number, origin: string) {
  if (!(part instanceof File) || !types.test(part.type) || part.size > mostBytes) {
    throw invalid('This file is not accepted');
  }
  const bytes = Buffer.from(await part.arrayBuffer());
  const key = addFile({ owner: user.id, type: part.type, name: part.name }, bytes);
  return { key, url: storedUrl(key, origin) };
}

export const pictureEndpoints: Endpoints = {
  '/character/get_image_style_v2': forUser(({ origin }) =>
    samples.map(({ style: { id, name }, key }) => ({ id, name, url: storedUrl(key, origin) })),
  ),
  '/character/generate_image_v2': forUser(async ({ body, user, origin, signal }) => {
    const { image_description: description, generate_num: count, image_style_type: styleId } = body;
    const style = styles.find(({ id }) => id === styleId);
    if (typeof description !== 'string' || !description) throw invalid('Missing image_description');
    if (!Number.isInteger(count) || count < 1 || count > MOST_PICTURES) throw invalid('Invalid generate_num');
    if (styleId !== undefined && !style) throw invalid('Invalid image_style_type');
    if (isForbidden(description)) throw invalid('This picture breaks the creation rules');

    const bill = spendGems(user, GENERATION_GEMS, { kind: 'image', title: 'Character portraits' });
    await pause(GENERATION_MS / settings.pace, signal);
    if (signal.aborted) return void refundGems(user, bill);
    return Array.from({ length: count }, () => {
      const { image } = addPortrait(user.id, description, takesOf(user).count++, style);
      return { image_uri: image, image_url: storedUrl(image, origin) };
    });
  }),
  '/character/head_area': forAnyone(async ({ body }) => (await studyPicture(body.image)).head),
  '/image/primary_color': forUser(async ({ body }) => ({
    primary_color: (await studyPicture(body.image_key)).color,
  })),
  '/image/upload': forUser(({ body, user, origin }) =>
    keepPart(user, body.image, /^image\/(gif|png|jpeg|webp)$/, 20 * MiB, origin),
  ),
  '/character/upload_plot_file': forUser(({ body, user, origin }) =>
    keepPart(user, body.plot_file, /^text\/plain/, 2 * MiB, origin),
  ),
};
