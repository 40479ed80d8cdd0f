import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { root, SetupError } from '../../setup.mjs';

/** Serves a built app with the local service; gives its address. */
export function serve(folder) {
  const service = spawn(join(root, 'node_modules/.bin/tsx'), ['local-service/main.ts'], {
    cwd: root,
    env: { ...process.env, WEXLY_PORT: '0', WEXLY_APP_FOLDER: folder },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  process.on('exit', () => service.kill());
  return new Promise((resolve, reject) => {
    service.stdout.on('data', (chunk) => {
      const address = /ready: (\S+)/.exec(chunk)?.[1];
      if (address) resolve(address);
    });
    service.on('exit', () => reject(new SetupError('The local service does not start.')));
  });
}

export async function post(address, body, token) {
  const headers = { 'Content-Type': 'application/json', ...(token && { token }) };
  return (await fetch(address, { method: 'POST', headers, body: JSON.stringify(body) })).json();
}

/** An account that is past its first run and has nothing else. */
export async function newUser(address) {
  const email = `${crypto.randomUUID()}@wexly.test`;
  const token = await post(`${address}/control/sign_in`, { email });
  // These would cover its chats.
  const guide_status = { app_relationship_guide_shown: true, app_level_first_reward_red_dot: true };
  await post(`${address}/api/v1/user/guide_status/update`, { guide_status }, token);
  return { email, token };
}
