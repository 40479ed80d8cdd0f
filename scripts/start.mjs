// `npm start`: builds the app for the browser and serves it with the local service on one address.
import { command, ensurePackages, root, run, SetupError, step } from './setup.mjs';

await command(async () => {
  await ensurePackages();
  await step('Building the app', 'expo', ['export', '--platform', 'web', '--output-dir', 'dist/web'], {
    env: { CI: '1' },
  });
  const code = await run('tsx', ['local-service/main.ts'], { env: { WEXLY_APP_FOLDER: `${root}/dist/web` } });
  if (code !== 0) throw new SetupError('The local service has stopped.');
});
