// `npm start`: builds the app for the browser and serves it with the local service on one address.
import { buildWeb } from './buildWeb.mjs';
import { command, ensurePackages, ensurePort, root, run, SetupError } from './setup.mjs';

await command(async () => {
  await ensurePort();
  await ensurePackages();
  await buildWeb();
  const code = await run('tsx', ['local-service/main.ts'], { env: { WEXLY_APP_FOLDER: `${root}/dist/web` } });
  if (code !== 0) throw new SetupError('The local service has stopped.');
});
