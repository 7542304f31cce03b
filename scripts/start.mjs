import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { build } from './build.mjs';
import { startBundler, startPlatform } from './platform.mjs';
import { installPackages } from './setup.mjs';

/** Opens the page in the desktop's browser, where there is a desktop. */
function openInBrowser(address) {
  const { CI, DISPLAY, WAYLAND_DISPLAY } = process.env;
  const openers = {
    darwin: ['open', address],
    win32: ['cmd', '/c', 'start', address],
    linux: (DISPLAY || WAYLAND_DISPLAY) && ['xdg-open', address],
  };
  const opener = !CI && openers[process.platform];
  if (!opener) return;

  // The browser stays open when this process ends.
  const [command, ...args] = opener;
  spawn(command, args, { stdio: 'ignore', detached: true })
    .on('error', () => console.log('Open this address in a browser.'))
    .unref();
}

async function main(args) {
  await installPackages();

  const forwarded = args.filter((arg) => arg !== '--dev');
  if (forwarded.length < args.length) forwarded.push('--dev-server', await startBundler());
  else await build('web');

  const { server, address } = await startPlatform(forwarded);
  openInBrowser(address);
  const [code] = await once(server, 'exit');
  process.exit(code ?? 1);
}

main(process.argv.slice(2)).catch((error) => {
  console.error(error.message);
  process.exit(1);
});
