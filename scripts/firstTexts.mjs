import { readFileSync } from 'node:fs';
import path from 'node:path';
import { build } from 'esbuild';
import { ROOT } from './processes.mjs';

/** The English texts that come with the first pages. The whole table comes with the later screens. */
export const FIRST_TEXTS = path.join(ROOT, 'src/i18n/tables/first.json');

const readTable = (file) => JSON.parse(readFileSync(file, 'utf8'));

const PLURAL_FORMS = ['zero', 'one', 'two', 'few', 'many', 'other'];

/** A text, or the forms of a plural: what a key can name. */
const isText = (entry) => typeof entry === 'string' || Object.keys(entry).every((name) => PLURAL_FORMS.includes(name));

const listTexts = (table, group = '') =>
  Object.entries(table).flatMap(([name, entry]) =>
    isText(entry) ? [[group + name, entry]] : listTexts(entry, `${group}${name}.`),
  );

/** Pictures and fonts. */
const ASSET = /\.(?!tsx?$|json$)\w+$/;

/** @type {import('esbuild').Plugin} */
const onlyFirstCode = {
  name: 'only-first-code',
  setup: ({ onResolve }) =>
    onResolve({ filter: /./ }, ({ kind, path: name }) =>
      kind === 'dynamic-import' || ASSET.test(name) ? { external: true } : undefined,
    ),
};

/** What an import without an ending means in a browser, and on a device. */
const ENDINGS = [
  ['.web.tsx', '.web.ts', '.tsx', '.ts'],
  ['.tsx', '.ts'],
];

/** The app's own files that are loaded at the start: everything but what an `import()` fetches later. */
async function listFirstFiles(resolveExtensions) {
  const { metafile } = await build({
    absWorkingDir: ROOT,
    entryPoints: ['index.ts'],
    bundle: true,
    write: false,
    metafile: true,
    packages: 'external',
    resolveExtensions,
    plugins: [onlyFirstCode],
  });
  return Object.keys(metafile.inputs).filter((file) => /\.tsx?$/.test(file));
}

/** Keys stand in calls and in tables of data. Of one that ends with a value the whole group is taken. */
function findKeys(file) {
  const source = readFileSync(path.join(ROOT, file), 'utf8');
  const keys = Array.from(source.matchAll(/(['"])([\w.]+)\1/g), ([, , key]) => key);
  const groups = Array.from(source.matchAll(/`([\w.]+\.)\$\{/g), ([, group]) => group);
  return { file, keys: new Set(keys), groups };
}

/** Each text that the first pages can show, with a file that names it. */
export async function findFirstTexts() {
  const texts = listTexts(readTable(path.join(ROOT, 'src/i18n/tables/en.json')));
  const files = (await Promise.all(ENDINGS.map(listFirstFiles))).flat();
  const users = [...new Set(files)].map(findKeys);
  return texts.flatMap(([key, text]) => {
    const user = users.find(({ keys, groups }) => keys.has(key) || groups.some((group) => key.startsWith(group)));
    return user ? [{ key, text, file: user.file }] : [];
  });
}

export async function checkFirstTexts() {
  const known = new Map(listTexts(readTable(FIRST_TEXTS)).map(([key, text]) => [key, JSON.stringify(text)]));
  const wrong = (await findFirstTexts()).filter(({ key, text }) => known.get(key) !== JSON.stringify(text));
  const lines = wrong.map(({ key, file }) => `  ${key}, named in ${file}`);
  const help = 'The first page shows texts that its small table lacks. "node scripts/buildFirstTexts.mjs" adds them:';
  return { ok: wrong.length === 0, output: wrong.length > 0 ? [help, ...lines].join('\n') : '' };
}
