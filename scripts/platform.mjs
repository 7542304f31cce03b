import { once } from 'node:events';
import { createServer } from 'node:net';
import { createInterface } from 'node:readline';
import { QUIET_EXPO, start, startTool } from './processes.mjs';

/** @type {import('node:child_process').SpawnOptions} */
const SHOW_ERRORS = { stdio: ['ignore', 'pipe', 'inherit'] };

/**
 * Shows what a server prints, and resolves to the first text of that pattern in it.
 *
 * @param {import('node:child_process').ChildProcess} server
 * @param {RegExp} pattern
 * @returns {Promise<string>}
 */
const waitForText = (server, pattern) =>
  new Promise((resolve, reject) => {
    if (!server.stdout) throw new Error('The server could not be started.');
    const lines = createInterface({ input: server.stdout });
    lines.on('line', (line) => {
      console.log(line);
      const [text] = pattern.exec(line) ?? [];
      if (text) resolve(text);
    });
    lines.once('close', () => reject(new Error('The server ended before it listened.')));
  });

/**
 * Starts the local platform, which prints its address.
 *
 * @param {string[]} args those of server/main.ts
 */
export async function startPlatform(args) {
  const server = start(process.execPath, ['--import', 'tsx', 'server/main.ts', ...args], SHOW_ERRORS);
  return { server, address: await waitForText(server, /https?:\S+/) };
}

async function findFreePort() {
  const server = createServer().listen(0, 'localhost');
  await once(server, 'listening');
  const address = server.address();
  server.close();
  if (address === null || typeof address === 'string') throw new Error('No port is free.');
  return address.port;
}

/**
 * Starts the bundler, which builds the app anew at every change, and resolves to its address.
 *
 * @param {Record<string, string>} [env] changes its environment
 */
export async function startBundler(env) {
  const address = `localhost:${await findFreePort()}`;
  const bundler = startTool('expo', ['start', '--localhost', '--port', address.split(':')[1]], {
    ...SHOW_ERRORS,
    env: {
      ...QUIET_EXPO,
      // Where it is set, the bundler does not look for changes.
      CI: undefined,
      // The browser has a debugger: none is fetched.
      EXPO_UNSTABLE_HEADLESS: '1',
      ...env,
    },
  });
  return `http://${await waitForText(bundler, new RegExp(address))}`;
}
