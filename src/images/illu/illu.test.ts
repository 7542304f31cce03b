/*
 * Compares the PNG files in the folder with the names and sizes they should have.
 */
import { readdirSync } from 'node:fs';

test('every picture is there in the three sizes that browsers and devices ask for', () => {
  const files = readdirSync(__dirname).filter((name) => name.endsWith('.png'));
  const names = files.filter((name) => !name.includes('@')).map((name) => name.replace('.png', ''));
  // Without known names, an empty folder would pass.
  expect(names).toEqual(expect.arrayContaining(['bot', 'flag', 'school']));
  expect(files.sort()).toEqual(names.flatMap((name) => [`${name}.png`, `${name}@2x.png`, `${name}@3x.png`]).sort());
});
