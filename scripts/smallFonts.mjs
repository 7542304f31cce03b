import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { ROOT } from './processes.mjs';

/**
 * The small files beside each font: the ends of their names, their letters as CSS writes ranges, and the languages that
 * need them from the first screen on. All others get one when a text has such a letter.
 */
export const SMALL_FONTS = [
  {
    // Letters, digits and signs of the Western European languages.
    ending: '.woff2',
    letters: 'U+20-7E, U+A0-FF, U+152-153, U+2013-2014, U+2018-201E, U+2022, U+2026, U+202F, U+20AC',
    languages: '*',
  },
  {
    // One "ł" or "ş" would take the whole file, and stand in another font until then.
    ending: '.latin.woff2',
    letters: 'U+100-151, U+154-17F, U+218-21B, U+1E9E',
    languages: 'cs pl sr tr vi',
  },
  {
    ending: '.vietnamese.woff2',
    letters: 'U+1A0-1A1, U+1AF-1B0, U+300-301, U+303, U+309, U+323, U+1EA0-1EF9, U+20AB',
    languages: 'vi',
  },
  { ending: '.greek.woff2', letters: 'U+37E, U+384-3CE', languages: 'el' },
  { ending: '.cyrillic.woff2', letters: 'U+400-45F, U+490-491, U+2116', languages: 'bg ru uk' },
];

const FOLDER = path.join(ROOT, '.cache/fonts');

function toCharacters(range) {
  const [first, last = first] = range.match(/[\dA-F]+/g).map((code) => Number.parseInt(code, 16));
  return Array.from({ length: last - first + 1 }, (_, index) => String.fromCodePoint(first + index)).join('');
}

async function makeSmallFont(font, ranges) {
  const kept = path.join(FOLDER, createHash('sha256').update(ranges).update(font).digest('hex'));
  if (!existsSync(kept)) {
    // Loaded here, since the packages may have been installed a moment ago.
    const { default: subsetFont } = await import('subset-font');
    const letters = ranges.split(', ').map(toCharacters).join('');
    const fresh = `${kept}.${process.pid}`;
    writeFileSync(fresh, await subsetFont(font, letters, { targetFormat: 'woff2' }));
    // Another build may be reading the folder.
    renameSync(fresh, kept);
  }
  return readFileSync(kept);
}

/** Puts these files beside each font, under its name. src/platform/fonts chooses among them. */
export async function addSmallFonts(files) {
  mkdirSync(FOLDER, { recursive: true });
  for (const file of files) {
    const font = readFileSync(file);
    for (const { ending, letters } of SMALL_FONTS) {
      writeFileSync(file.replace(/\.\w+$/, ending), await makeSmallFont(font, letters));
    }
  }
}
