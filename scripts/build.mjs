import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { createRequire } from 'node:module';
import path from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import { QUIET_EXPO, ROOT, runTool } from './processes.mjs';

/** Everything that shapes a bundle. */
const SOURCES = [
  'src',
  'public',
  'index.ts',
  'app.config.js',
  'babel.config.js',
  'metro.config.js',
  'tsconfig.json',
  'package.json',
  'package-lock.json',
  '.env',
  '.env.local',
  '.env.production',
  '.env.production.local',
  'scripts/build.mjs',
];
const TESTS = /\.test\.tsx?$/;
const PACKED = /\.(?:js|css|html|json|svg|txt|ttf|otf)$/;
/** Each page needs a few of them: the worker keeps those that were asked for. */
const FONTS = /\.(?:ttf|otf)$/;

/** Where a finished build notes the sources it was made of. */
const MARK = '.sources';

const BUILDS = {
  web: { platform: 'web', folder: 'dist', finish: finishApp },
  android: { platform: 'android', folder: '.cache/android' },
  playground: {
    platform: 'web',
    folder: '.cache/playground',
    finish: finishWeb,
    env: { EXPO_PUBLIC_PLAYGROUND: '1' },
    ownSources: ['e2e/specimens'],
  },
};

/**
 * Builds the bundle, unless the one that stands there was made of the same sources.
 *
 * @param {keyof typeof BUILDS} name
 * @returns {Promise<string>} the build's folder
 */
export async function build(name) {
  const { platform, env, finish, ownSources = [] } = BUILDS[name];
  const folder = path.join(ROOT, BUILDS[name].folder);
  const sources = sourcesMark([...SOURCES, ...ownSources]);
  if (readIfThere(path.join(folder, MARK)) === sources) return folder;

  console.log(`Building for ${name} …`);
  mkdirSync(path.join(ROOT, '.cache'), { recursive: true });
  const workshop = mkdtempSync(path.join(ROOT, '.cache/build-'));
  const cleanUp = () => rmSync(workshop, { recursive: true, force: true });
  process.once('exit', cleanUp);
  try {
    const fresh = path.join(workshop, 'new');
    await exportBundle(platform, fresh, env);
    await finish?.(fresh);
    writeFileSync(path.join(fresh, MARK), sources);
    // Only a finished build takes the place of the former one.
    if (existsSync(folder)) renameSync(folder, path.join(workshop, 'old'));
    renameSync(fresh, folder);
  } finally {
    cleanUp();
  }
  return folder;
}

async function exportBundle(platform, folder, env) {
  const { ok, output } = await runTool('expo', ['export', '--platform', platform, '--output-dir', folder], {
    env: { ...QUIET_EXPO, ...env, CI: '1', NODE_ENV: 'production' },
  });
  if (!ok) throw new Error(`The ${platform} bundle could not be built.\n${output}`);
}

function sourcesMark(paths) {
  const hash = createHash('sha256');
  // The app's configuration holds what the environment decides.
  hash.update(JSON.stringify(createRequire(import.meta.url)('../app.config.js')));
  for (const file of paths.flatMap((source) => listFiles(path.join(ROOT, source)))) {
    if (!TESTS.test(file)) hash.update(path.relative(ROOT, file)).update('\0').update(readFileSync(file)).update('\0');
  }
  return hash.digest('hex');
}

/** What lazily loaded screens share. The bundler lets the page load it at once. */
const COMMON_CODE = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/;
/** What a user sees after the sign-in, with its icons. */
const NEXT_SCREENS = /\/(?:SignedInStack|BottomTabs|outlines)-[^/]*\.js$/;

/** The first page does without the screens' code. Links tell src/platform/commonCode where it is. */
async function finishApp(folder) {
  const next = listFiles(folder).filter((file) => NEXT_SCREENS.test(file));
  const toLink = (name, address) => `<link data-later="${name}" href="${address}" />`;
  const links = next.map((file) => toLink('next', addressOf(path.relative(folder, file)))).join('');

  const page = path.join(folder, 'index.html');
  const html = readFileSync(page, 'utf8').replace(COMMON_CODE, (_, common) => toLink('common', common) + links);
  writeFileSync(page, html);
  await finishWeb(folder);
}

/** Tells the page and the service worker which build they belong to, and packs what the server sends packed. */
async function finishWeb(folder) {
  rmSync(path.join(folder, 'metadata.json'));
  const files = listFiles(folder);
  const hash = createHash('sha256');
  for (const file of files) hash.update(path.relative(folder, file)).update('\0').update(readFileSync(file));
  const mark = hash.digest('hex').slice(0, 16);

  const own = ['index.html', 'sw.js'].map((name) => path.join(folder, name));
  const others = files.filter((file) => !own.includes(file) && !FONTS.test(file));
  const list = others.map((file) => JSON.stringify(addressOf(path.relative(folder, file)))).join();
  for (const file of own) {
    const text = readFileSync(file, 'utf8');
    writeFileSync(
      file,
      text.replaceAll('%BUILD%', mark).replace('/* %FILES% */', () => list),
    );
  }
  await Promise.all(files.filter((file) => PACKED.test(file)).map(pack));
}

/** As the browser writes it: "@" stays as it is. */
const addressOf = (file) => encodeURI(`/${file.replaceAll(path.sep, '/')}`);

async function pack(file) {
  const text = readFileSync(file);
  const packed = await promisify(gzip)(text, { level: 9 });
  if (packed.length < text.length) writeFileSync(`${file}.gz`, packed);
}

/** A file, or all files of a folder, in the same order everywhere. */
function listFiles(source) {
  const found = statSync(source, { throwIfNoEntry: false });
  if (!found) return [];
  if (!found.isDirectory()) return [source];
  return readdirSync(source)
    .sort()
    .flatMap((name) => listFiles(path.join(source, name)));
}

const readIfThere = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : undefined);
