import { readFileSync, writeFileSync } from 'node:fs';
import svg2ttf from 'svg2ttf';

const FOLDER = new URL('../src/fonts/icons/', import.meta.url);

/** Another place for the font may be given. */
const [target = new URL('tarvion.ttf', FOLDER)] = process.argv.slice(2);

const { icons, preferences } = JSON.parse(readFileSync(new URL('selection.json', FOLDER), 'utf8'));
const { metadata, metrics } = preferences.fontPref;
const { emSize, baseline } = metrics;
const descent = Math.round((emSize * baseline) / 100);

const glyphs = icons.map(
  ({ icon, properties }) =>
    `<glyph glyph-name="${properties.name}" unicode="&#${properties.code};"><path d="${icon.paths.join('')}"/></glyph>`,
);

const font = svg2ttf(
  `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="${metadata.fontFamily}" horiz-adv-x="${emSize}">
    <font-face font-family="${metadata.fontFamily}" units-per-em="${emSize}" ascent="${emSize - descent}" descent="${-descent}"/>
    ${glyphs.join('\n')}
  </font></defs></svg>`,
  {
    // The same outlines give the same file.
    ts: 0,
    version: `${metadata.majorVersion}.${metadata.minorVersion}`,
    copyright: metadata.copyright,
    description: metadata.description,
  },
);
writeFileSync(target, font.buffer);
