// Without its receiver in the generated manifest, no home screen offers the widget.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { command, root, SetupError } from './setup.mjs';

await command(async () => {
  const manifest = readFileSync(join(root, 'android/app/src/main/AndroidManifest.xml'), 'utf8');
  if (!/<receiver[^>]*\.widget\.CharacterWidget"/.test(manifest))
    throw new SetupError('The widget has no receiver.');
  console.log('The widget has its receiver.');
});
