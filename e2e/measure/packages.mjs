import { randomBytes } from 'node:crypto';
import path from 'node:path';
import { readLongestTask, recordTasks } from './tasks.mjs';

/** Bytes of the files in an archive of 50 MB: a film, pictures, and pages that pack well. */
const FILMS = [20_000_000];
const PICTURES = Array(600).fill(50_000);
const PAGES = Array(200).fill(20_000);

async function pack() {
  const { Uint8ArrayReader, Uint8ArrayWriter, ZipWriter } = await import('@zip.js/zip.js');
  const writer = new ZipWriter(new Uint8ArrayWriter(), { useWebWorkers: false });
  const files = [
    ...[...FILMS, ...PICTURES].map((size) => randomBytes(size)),
    ...PAGES.map((size) => Buffer.alloc(size, 'Wear shoes with steel caps from the gate on. ')),
  ];
  for (const [index, content] of files.entries()) {
    await writer.add(`content/${index % 20}/${index}.bin`, new Uint8ArrayReader(content));
  }
  return Buffer.from(await writer.close());
}

/** The longest task while an archive of 50 MB is unpacked in a browser, and the time that it takes. */
export async function measureUnpacking(browser, address) {
  const { build } = await import('esbuild');
  const { outputFiles } = await build({
    entryPoints: [path.join(import.meta.dirname, 'unpacking.ts')],
    bundle: true,
    minify: true,
    write: false,
    resolveExtensions: ['.web.ts', '.ts', '.js'],
  });
  const body = await pack();
  const context = await browser.newContext({ serviceWorkers: 'block' });
  await context.route('**/*', (route) => route.fulfill({ contentType: 'text/html', body: '<!doctype html>' }));
  await context.route('**/package.zip', (route) => route.fulfill({ body }));

  const page = await context.newPage();
  await page.goto(address);
  await page.addScriptTag({ content: outputFiles[0].text });
  await page.evaluate(recordTasks);
  const milliseconds = await page.evaluate(() => globalThis.unpack('/package.zip'));
  const longestTask = await readLongestTask(page);
  await context.close();
  return { longestTask, milliseconds };
}
