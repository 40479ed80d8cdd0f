// Compares what the generated Android project and the packages' own manifests ask for with plugins/permissions.js.
// What a library fetches only while Gradle runs can't be seen from here.
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { needed } from '../plugins/permissions.js';
import { command, root, SetupError } from './setup.mjs';

function permissionsIn(manifest) {
  const text = readFileSync(join(root, manifest), 'utf8').replace(/<!--.*?-->/gs, '');
  return [...text.matchAll(/<uses-permission[^>]*>/g)].map(([tag]) => ({
    name: /android:name="([^"]+)"/.exec(tag)[1],
    isRemoved: tag.includes('tools:node="remove"'),
    manifest,
  }));
}

await command(async () => {
  // Also the packages that are linked only for who has an account with their vendor.
  const { packages } = JSON.parse(readFileSync(join(root, 'package-lock.json'), 'utf8'));
  const ofLibraries = Object.keys(packages)
    .filter(Boolean)
    .flatMap((folder) => ['', 'New'].map((kind) => `${folder}/android/src/main/AndroidManifest${kind}.xml`))
    .filter((manifest) => existsSync(join(root, manifest)))
    .flatMap(permissionsIn);
  const own = permissionsIn('android/app/src/main/AndroidManifest.xml');
  const removed = own.filter(({ isRemoved }) => isRemoved).map(({ name }) => name);
  const asked = [...own, ...ofLibraries].filter(({ name }) => !removed.includes(name));

  const faults = [
    ...asked
      .filter(({ name }) => !needed[name])
      .map(({ name, manifest }) => `${name} has no reason, and ${manifest} asks for it.`),
    ...Object.keys(needed)
      .filter((listed) => !asked.some(({ name }) => name === listed))
      .map((name) => `${name} is listed, but no manifest asks for it.`),
  ];
  if (faults.length > 0) throw new SetupError(`${faults.join('\n')}\nSee plugins/permissions.js.`);
  console.log(`${Object.keys(needed).length} permissions, each with a reason.`);
});
