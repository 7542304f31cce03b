import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { ROOT } from './processes.mjs';

/** Letters, digits and signs of the Western European languages, as CSS writes ranges. */
export const LETTERS = 'U+20-7E, U+A0-FF, U+152-153, U+2013-2014, U+2018-201E, U+2022, U+2026, U+202F, U+20AC';

const FOLDER = path.join(ROOT, '.cache/fonts');

function toCharacters(range) {
  const [first, last = first] = range.match(/[\dA-F]+/g).map((code) => Number.parseInt(code, 16));
  return Array.from({ length: last - first + 1 }, (_, index) => String.fromCodePoint(first + index)).join('');
}

async function makeSmallFont(font) {
  const kept = path.join(FOLDER, createHash('sha256').update(LETTERS).update(font).digest('hex'));
  if (!existsSync(kept)) {
    // Loaded here, since the packages may have been installed a moment ago.
    const { default: subsetFont } = await import('subset-font');
    const letters = LETTERS.split(', ').map(toCharacters).join('');
    const fresh = `${kept}.${process.pid}`;
    writeFileSync(fresh, await subsetFont(font, letters, { targetFormat: 'woff2' }));
    // Another build may be reading the folder.
    renameSync(fresh, kept);
  }
  return readFileSync(kept);
}

/** Puts a small file with these letters beside each font, under its name. src/platform/fonts chooses between the two. */
export async function addSmallFonts(files) {
  mkdirSync(FOLDER, { recursive: true });
  for (const file of files) writeFileSync(file.replace(/\.\w+$/, '.woff2'), await makeSmallFont(readFileSync(file)));
}
