/*
 * Checks that the names, the built icon font and the outlines agree with each other. One test
 * reads the font's own tables to see which characters have a shape, then builds the font again and
 * compares the bytes. The other walks along the outlines and looks for points outside their view
 * boxes. Paths are relative, so the tests have to run from the project's root.
 */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import svgPath from 'svgpath';
import selection from '@/fonts/icons/selection.json';
import { FIRST } from './firstOutlines';
import { GLYPHS } from './glyphs';
import { REGULAR, SOLID } from './outlines';

function buildFont(): Buffer {
  const folder = mkdtempSync(path.join(tmpdir(), 'icons-'));
  const target = path.join(folder, 'icons.ttf');
  try {
    // Runs the script with the same Node as the test and throws if it fails; the folder is removed
    // in that case too.
    execFileSync(process.execPath, ['scripts/buildIconFont.mjs', target]);
    return readFileSync(target);
  } finally {
    rmSync(folder, { recursive: true });
  }
}

/** The characters of a small font that have a shape. */
function readShapes(font: Buffer): string[] {
  // The directory at the start of a font names each table in four letters, then gives a checksum
  // and, 8 bytes after the name, the table's offset.
  const findTable = (tag: string) => font.subarray(font.readUInt32BE(font.indexOf(tag) + 8));
  const places = findTable('loca');
  const characters = findTable('cmap');
  // The last of its maps has all characters, in ranges: first, last, glyph of the first.
  const map = characters.subarray(characters.readUInt32BE(8 * characters.readUInt16BE(2)));

  const shapes: string[] = [];
  // The map's header takes 16 bytes, with the length of the whole map at byte 4; each range takes
  // 12.
  for (let range = 16; range < map.readUInt32BE(4); range += 12) {
    const first = map.readUInt32BE(range);
    for (let code = first; code <= map.readUInt32BE(range + 4); code++) {
      // An entry of "loca" has two bytes here and tells where a glyph's outline starts. If the
      // next entry is the same, the glyph is empty and its character is left out.
      const place = 2 * (map.readUInt32BE(range + 8) + code - first);
      if (places.readUInt16BE(place) < places.readUInt16BE(place + 2)) shapes.push(String.fromCharCode(code));
    }
  }
  return shapes;
}

test('the icon font has a shape for each of its names, and is built from the outlines beside it', () => {
  const font = readFileSync('src/fonts/icons/tarvion.ttf');
  const named = selection.icons.map(({ properties: { name, code } }) => [name, String.fromCharCode(code)]);

  // Fails for a name missing on either side. The characters are sorted below because the font
  // lists them in ascending order, and the last check needs a build that gives the same bytes each
  // time.
  expect(Object.fromEntries(named)).toEqual(GLYPHS);
  expect(readShapes(font)).toEqual(Object.values(GLYPHS).sort());
  expect(buildFont().equals(font)).toBe(true);
});

/** The points that an outline runs through; its curves are cut where they turn. */
function findPoints(outline: string) {
  const points: { x: number; y: number }[] = [];
  svgPath(outline)
    .abs()
    .unarc()
    .iterate((_segment, index, x, y) => {
      // The position is that before each segment. Before the first it is the origin, which is no
      // part of the outline.
      if (index > 0) points.push({ x, y });
    });
  return points;
}

test('every outline has a shape, and none reaches out of its view box, where a phone would cut it', () => {
  const outlines = [FIRST, SOLID, REGULAR].flatMap((group) => Object.entries(group));
  // Allows less than one unit beyond each edge: a box of "0 0 512 512" takes x between -1 and 513.
  // Fewer than four points count as no shape.
  const faulty = outlines.filter(([, { viewBox, path: outline }]) => {
    const [left = 0, top = 0, width = 0, height = 0] = viewBox.split(' ').map(Number);
    const points = findPoints(outline);
    const isInside = points.every(
      ({ x, y }) => x > left - 1 && x < left + width + 1 && y > top - 1 && y < top + height + 1,
    );
    return points.length < 4 || !isInside;
  });

  expect(faulty.map(([name]) => name)).toEqual([]);
});
