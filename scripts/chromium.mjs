import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import path from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** Some systems have a program of that name that only tells how to install one. */
const isBrowser = (file) => existsSync(file) && spawnSync(file, ['--version']).status === 0;

/** The browser that `CHROMIUM` names, else the one on PATH. Without either Playwright takes its own. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;

  const folders = (process.env.PATH ?? '').split(path.delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => path.join(folder, name))).find(isBrowser);
}
