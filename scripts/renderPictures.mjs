import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { chromium } from '@playwright/test';
import { findChromium } from './chromium.mjs';
import { ROOT } from './processes.mjs';

/** Each drawing of these folders becomes a picture beside it. Devices take the size that fits their screen. */
const FOLDERS = { 'src/images/illu': [1, 2, 3], 'server/pictures/acme': [1], 'server/box': [1] };

async function render(browser, file, scale) {
  const drawing = readFileSync(file, 'utf8');
  const size = /viewBox="0 0 (\d+) (\d+)"/.exec(drawing);
  if (!size) throw new Error(`${file} does not tell its size`);
  const [, width, height] = size;
  const page = await browser.newPage({
    viewport: { width: Number(width), height: Number(height) },
    deviceScaleFactor: scale,
  });
  await page.setContent(`<style>body { margin: 0 } svg { display: block }</style>${drawing}`);
  const ending = scale === 1 ? '.png' : `@${scale}x.png`;
  await page.screenshot({ path: file.replace(/\.svg$/, ending), omitBackground: true });
  await page.close();
}

const browser = await chromium.launch({ executablePath: findChromium() });
for (const [folder, scales] of Object.entries(FOLDERS)) {
  const files = readdirSync(path.join(ROOT, folder)).filter((name) => name.endsWith('.svg'));
  for (const name of files) {
    for (const scale of scales) await render(browser, path.join(ROOT, folder, name), scale);
  }
}
await browser.close();
