// `npm run dev`: the app with hot reload, beside the local service.
import { buildPages } from './buildPages.mjs';
import { copyFonts } from './copyFonts.mjs';
import { command, ensurePackages, ensurePort, run, SetupError, servicePort } from './setup.mjs';

const devPort = process.env.WEXLY_DEV_PORT ?? '8081';

await command(async () => {
  await ensurePort();
  await ensurePackages();
  await buildPages();
  copyFonts();
  const service = run('tsx', ['watch', '--clear-screen=false', 'local-service/main.ts'], {
    env: { WEXLY_PORT: servicePort, WEXLY_DEV_ORIGIN: `http://localhost:${devPort}` },
  });
  const app = run('expo', ['start', '--web', '--port', devPort], {
    env: { WEXLY_API_ORIGIN: `http://localhost:${servicePort}` },
  });
  const code = await Promise.race([service, app]);
  if (code !== 0) throw new SetupError('Stopped: the lines above say why.');
  process.exit(0);
});
