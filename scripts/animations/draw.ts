/** Writes the app's vector animations: `npm run animations`. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chat } from './chat';
import { relationship } from './relationship';
import { seasons } from './seasons';
import { tags } from './tags';

const folder = join(__dirname, '../../src/assets/animations');
mkdirSync(folder, { recursive: true });
for (const [name, document] of Object.entries({ ...tags, ...chat, ...relationship, ...seasons })) {
  writeFileSync(join(folder, `${name}.json`), `${JSON.stringify(document)}\n`);
}
