import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { build } from 'esbuild';
import { findPackage } from './licences.js';
import { ROOT } from './processes.mjs';

const PAGES = path.join(ROOT, 'src/webPages');
const BUILT = path.join(PAGES, 'built');

/** What the oldest systems that the app runs on have. */
const TARGET = ['chrome87', 'safari15'];

const INLINE_SCRIPT = /<script data-inline src="index\.js"><\/script>/;

const encode = (text) => JSON.stringify(Buffer.from(text).toString('base64'));

/** What the pages are made of, for the list of licences. */
const packages = new Set();

async function bundle(name) {
  const { outputFiles, metafile } = await build({
    absWorkingDir: ROOT,
    entryPoints: [path.join(PAGES, name, 'index.ts')],
    bundle: true,
    write: false,
    metafile: true,
    minify: true,
    legalComments: 'none',
    // What they run has something to say for developers only, and all the time.
    drop: ['console'],
    target: TARGET,
  });
  const folders = Object.keys(metafile.inputs).map((file) => findPackage(path.join(ROOT, file)));
  for (const folder of folders) if (folder) packages.add(path.relative(ROOT, folder));
  return outputFiles[0].text;
}

/** The module that the app loads such a page by. */
async function toModule(name) {
  const page = readFileSync(path.join(PAGES, name, 'index.html'), 'utf8');
  const script = await bundle(name);
  if (INLINE_SCRIPT.test(page)) {
    const whole = page.replace(INLINE_SCRIPT, () => `<script>${script}</script>`);
    return `export const page: string = ${encode(whole)};\n`;
  }
  return `export const page: string = ${encode(page)};\nexport const script: string = ${encode(script)};\n`;
}

function writeIfNew(file, text) {
  if (existsSync(file) && readFileSync(file, 'utf8') === text) return;
  // Others may do the same at this moment, or read it.
  const draft = `${file}.${process.pid}`;
  writeFileSync(draft, text);
  renameSync(draft, file);
}

/**
 * Pages that run apart from the app travel in it as texts: the folders of src/webPages become modules in its folder
 * "built". Files that would stay the same are left alone.
 */
export default async function buildWebPages() {
  mkdirSync(BUILT, { recursive: true });
  const names = readdirSync(PAGES).filter((name) => existsSync(path.join(PAGES, name, 'index.html')));
  await Promise.all(names.map(async (name) => writeIfNew(path.join(BUILT, `${name}.ts`), await toModule(name))));
  writeIfNew(path.join(BUILT, 'packages.json'), JSON.stringify([...packages].sort()));
}
