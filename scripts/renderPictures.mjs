import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { chromium } from '@playwright/test';
import { findChromium } from './chromium.mjs';
import { ROOT } from './processes.mjs';

/** Each drawing of these folders becomes a picture beside it. Devices take the size that fits their screen. */
const FOLDERS = {
  'src/images/illu': [1, 2, 3],
  'src/images/system': [1],
  'server/pictures/acme': [1],
  'server/box': [1],
};

/** Their drawings are the pages of documents: "handbook-2.svg" is the second one of "handbook.pdf". */
const DOCUMENTS = 'server/documents';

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

async function print(browser, name, pages) {
  const page = await browser.newPage();
  const drawings = pages.map((file) => readFileSync(path.join(ROOT, DOCUMENTS, file), 'utf8')).join('');
  await page.setContent(
    `<title>${name}</title><style>svg { display: block; width: 100%; break-after: page }</style>${drawings}`,
  );
  await page.pdf({ path: path.join(ROOT, DOCUMENTS, `${name}.pdf`), width: 595, height: 842 });
  await page.close();
}

const browser = await chromium.launch({ executablePath: findChromium() });
for (const [folder, scales] of Object.entries(FOLDERS)) {
  const files = readdirSync(path.join(ROOT, folder)).filter((name) => name.endsWith('.svg'));
  for (const name of files) {
    for (const scale of scales) await render(browser, path.join(ROOT, folder, name), scale);
  }
}
const drawnPages = readdirSync(path.join(ROOT, DOCUMENTS)).filter((name) => name.endsWith('.svg'));
for (const name of new Set(drawnPages.map((file) => file.replace(/-\d+\.svg$/, '')))) {
  await print(
    browser,
    name,
    drawnPages.filter((file) => file.startsWith(`${name}-`)),
  );
}
await browser.close();
