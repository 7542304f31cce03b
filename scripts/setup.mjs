import { readFileSync } from 'node:fs';
import path from 'node:path';
import { findChromium } from './chromium.mjs';
import { ROOT, run, runTool } from './processes.mjs';

const readPackages = (file) => {
  try {
    return JSON.parse(readFileSync(path.join(ROOT, file), 'utf8')).packages;
  } catch {
    return undefined;
  }
};

/** The optional packages of other systems are never installed. */
const isSame = (wanted, installed) =>
  installed ? wanted?.version === installed.version && wanted.integrity === installed.integrity : wanted.optional;

function isInstalled() {
  const { '': _project, ...wanted } = readPackages('package-lock.json');
  // npm's own note of what it installed last, whoever asked for it.
  const installed = readPackages('node_modules/.package-lock.json');
  return (
    installed !== undefined &&
    Object.keys({ ...wanted, ...installed }).every((folder) => isSame(wanted[folder], installed[folder]))
  );
}

export async function installPackages() {
  if (!isInstalled()) {
    console.log('Installing packages …');
    const { ok, output } = await run('npm', ['ci', '--loglevel=error'], { shell: process.platform === 'win32' });
    if (!ok) throw new Error(`The packages could not be installed.\n${output}`);
  }
  // Needs them.
  const { default: buildWebPages } = await import('./buildWebPages.mjs');
  await buildWebPages();
}

/** Only journeys and measuring need a browser of their own. */
export async function installChromium() {
  if (findChromium()) return;

  if (process.getuid?.() === 0) {
    console.log('Installing Chromium …');
    const quiet = { env: { DEBIAN_FRONTEND: 'noninteractive' } };
    await run('apt-get', ['update'], quiet);
    await run('apt-get', ['install', '--yes', 'chromium'], quiet);
    if (findChromium()) return;
  }
  const { ok, output } = await runTool('playwright', ['install', '--no-progress', 'chromium']);
  if (!ok) throw new Error(`No Chromium: install one, or name it in CHROMIUM.\n${output}`);

  // Where the system lacks its libraries, each journey would tell so at length.
  const { chromium } = await import('@playwright/test');
  const browser = await chromium.launch({ channel: 'chromium' }).catch(({ message }) => {
    // What the browser said itself. All its arguments stand around that, twice.
    const reason = message.match(/(?<=^\[pid=\d+\]\[err\] ).*/gm)?.join('\n') ?? message;
    throw new Error(`Chromium does not start: try "npx playwright install-deps chromium".\n${reason}`);
  });
  await browser.close();
}
