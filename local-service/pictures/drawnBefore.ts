import { createHash, randomUUID } from 'node:crypto';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

const folder = join(__dirname, '../../node_modules/.cache/wexly-pictures');

/**
 * Pictures take longer to draw than everything else that this service does. What was drawn from the same
 * `recipe` at an earlier start is read from a file.
 */
export async function drawnBefore(recipe: unknown[], draw: () => Promise<Buffer>): Promise<Buffer> {
  const file = join(folder, createHash('sha1').update(JSON.stringify(recipe)).digest('hex'));
  const known = await readFile(file).catch(() => undefined);
  if (known) return known;
  const picture = await draw();
  // Several services may draw the same one: each file appears whole. Without a folder to write to, all is drawn.
  const unfinished = `${file}.${randomUUID()}`;
  await mkdir(folder, { recursive: true })
    .then(() => writeFile(unfinished, picture))
    .then(() => rename(unfinished, file))
    .catch(() => {});
  return picture;
}
