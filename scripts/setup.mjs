// Makes a fresh clone ready: installs the packages when they are missing or out of date, and finds a
// browser for the tests. Runs before anything is installed, so it uses Node.js alone.
import { spawn } from 'node:child_process';
import { accessSync, constants, existsSync, readFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));

/** A failure that needs no stack trace: its message says what to do. */
export class SetupError extends Error {}

/** Runs the body of a command; a failure ends it with one clear line. */
export async function command(body) {
  try {
    await body();
  } catch (error) {
    console.error(`\n${error instanceof SetupError ? error.message : (error.stack ?? error)}`);
    process.exitCode = 1;
  }
}

/** The running child processes are ended together with this one. */
const children = new Set();
for (const signal of ['SIGINT', 'SIGTERM']) {
  process.on(signal, () => {
    for (const child of children) child.kill(signal);
    process.exit(signal === 'SIGINT' ? 130 : 143);
  });
}
process.on('exit', () => {
  for (const child of children) child.kill();
});

/** Starts a program of this project with its output shown; resolves with its exit code. */
export function run(program, args, options = {}) {
  const { env, ...rest } = options;
  const local = join(root, 'node_modules', '.bin', program);
  const child = spawn(existsSync(local) ? local : program, args, {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
    env: { ...process.env, ...env },
    ...rest,
  });
  children.add(child);
  return new Promise((resolve, reject) => {
    child.on('error', (error) => reject(new SetupError(`${program} does not start: ${error.message}`)));
    child.on('exit', (code) => {
      children.delete(child);
      resolve(code ?? 1);
    });
  });
}

/** Runs a step that the rest depends on. Of a long and silent one the `hint` tells how long it takes. */
export async function step(title, program, args, { hint, ...options } = {}) {
  console.log(`\n${title}${hint ? ` (${hint})` : ''}`);
  const code = await run(program, args, options);
  if (code !== 0) throw new SetupError(`${title}: failed. The lines above say why.`);
}

export const servicePort = process.env.WEXLY_PORT ?? '8090';

/**
 * The local service would ask for its port only after the build, which takes minutes and may go into the folder
 * that a running copy serves.
 */
export function ensurePort() {
  const probe = createServer();
  return new Promise((resolve, reject) => {
    probe.once('error', ({ code }) => {
      if (code !== 'EADDRINUSE') return resolve(); // The service says it better.
      reject(new SetupError(`Port ${servicePort} is taken. Set WEXLY_PORT to another one.`));
    });
    probe.listen(servicePort, process.env.WEXLY_HOST ?? '127.0.0.1', () => probe.close(resolve));
  });
}

export async function ensurePackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    throw new SetupError(`Wexly needs Node.js 20.19 or newer; this is ${process.versions.node}.`);
  }
  if (!areInstalled()) await installPackages();
}

const read = (...path) => JSON.parse(readFileSync(join(root, ...path), 'utf8'));

/**
 * Whether the packages are those of the lock. Once all are there, npm lists them, whoever called it. It also writes that
 * list when it changes the lock alone, and leaves the older one when it is ended: the packages must agree.
 */
function areInstalled() {
  try {
    const { packages: installed } = read('node_modules', '.package-lock.json');
    const { '': _project, ...wanted } = read('package-lock.json').packages;
    return Object.entries(wanted).every(
      ([path, { version, integrity, optional }]) =>
        installed[path]
          ? installed[path].integrity === integrity && read(path, 'package.json').version === version
          : optional, // One for another system is not installed.
    );
  } catch {
    return false; // Something is missing, or was only half written.
  }
}

/**
 * npm can wait for hours on a registry that stops answering, and then also at a polite request to end. What has arrived
 * is kept for the next try.
 */
async function installPackages() {
  for (const title of ['Installing packages', 'Trying again', 'Trying a last time']) {
    console.log(`\n${title}`);
    // Every package ships its programs inside itself; install scripts would only fetch them again.
    const code = await run('npm', ['ci', '--ignore-scripts', '--no-audit', '--no-fund'], {
      timeout: 15 * 60_000,
      killSignal: 'SIGKILL',
    });
    if (code === 0) return;
  }
  throw new SetupError('The packages could not be installed. The lines above say why.');
}

const browserNames = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome', 'chrome'];

function findBrowser() {
  if (process.env.CHROMIUM) {
    if (existsSync(process.env.CHROMIUM)) return process.env.CHROMIUM;
    throw new SetupError(`CHROMIUM names ${process.env.CHROMIUM}, which does not exist.`);
  }
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    for (const name of browserNames) {
      const path = join(folder, name);
      try {
        accessSync(path, constants.X_OK);
        return path;
      } catch {
        // Not here; look on.
      }
    }
  }
  return undefined;
}

/** The path of a Chromium for the tests; on Debian as root it is installed when missing. */
export async function ensureBrowser() {
  const found = findBrowser();
  if (found) return found;
  const debian = existsSync('/etc/debian_version') && process.getuid?.() === 0;
  if (debian) {
    const env = { DEBIAN_FRONTEND: 'noninteractive' };
    await step('Looking for Chromium in the package lists', 'apt-get', ['update', '-q'], { env });
    await step('Installing Chromium', 'apt-get', ['install', '-qy', '--no-install-recommends', 'chromium'], {
      env,
    });
    const installed = findBrowser();
    if (installed) return installed;
  }
  throw new SetupError('The tests need Chromium: install it, or set CHROMIUM to the path of its program.');
}
