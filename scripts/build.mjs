import { createHash } from 'node:crypto';
import {
  cpSync,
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
import { brotliCompress, gzip } from 'node:zlib';
import { splitCommonCode } from './commonCode.mjs';
import { QUIET_EXPO, ROOT, run, runTool } from './processes.mjs';
import { addSmallFonts, SMALL_FONTS } from './smallFonts.mjs';

const require = createRequire(import.meta.url);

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
  'scripts/commonCode.mjs',
  'scripts/licences.js',
  'scripts/smallFonts.mjs',
];
const TESTS = /\.test\.tsx?$/;
const PACKED = /\.(?:js|css|html|json|svg|txt|ttf|otf)$/;
const FONTS = /\.(?:ttf|otf)$/;
/** On the buttons of films. The first film may be opened where there is no network. */
const ICON_FONT = /\/fonts\/icons\/[^/]+\.ttf$/;
/**
 * Each page needs few of the fonts, few documents what their reader has for them, and hardly anybody the reader of HEIC
 * pictures, or the licences: the worker leaves them out.
 */
const KEPT_ON_DEMAND = /\.(?:ttf|otf|woff2)$|\/pdfjs-[^/]*\/|\/heic-to-[^/]*\.js$|\/licences\.txt$/;
/** Letters, and what reads some pictures, for documents that do not bring their own. */
const FOLDERS_FOR_PDF = ['cmaps', 'standard_fonts', 'wasm'];
/** With the first document of its kind the worker keeps these. Scripts in documents never run. */
const READERS = {
  PDF: /\/pdfjs-[^/]*\/(?:cmaps|wasm)\/(?!quickjs)[^/]*\.(?:bcmap|wasm)$/,
  HEIC: /\/heic-to-[^/]*\.js$/,
};

/** What the login page shows before anybody has chosen a company. */
const FIRST_FONTS = /\/archivo-(?:regular|medium|bold)\.\w+\.woff2$/;

/** Where a finished build notes the sources it was made of. */
const MARK = '.sources';

const BUILDS = {
  web: { platform: 'web', folder: 'dist', finish: finishApp },
  android: { platform: 'android', folder: '.cache/android' },
  /** What bytecode is made of: the journeys of phones run it. */
  phones: { make: embedScripts, folder: '.cache/phones', finish: compileScripts },
  playground: {
    platform: 'web',
    folder: '.cache/playground',
    finish: finishWeb,
    env: { EXPO_PUBLIC_PLAYGROUND: '1' },
    madeOf: [...SOURCES, 'e2e/specimens', 'server/scenarios/standard/questions.ts'],
  },
  /** An app with nothing in it, from the same packages: what the first page is measured by. */
  empty: {
    platform: 'web',
    folder: '.cache/empty',
    project: 'e2e/measure/emptyApp',
    // As an ordinary server sends it.
    finish: (folder) => packFiles(folder, ['gz']),
    madeOf: ['e2e/measure/emptyApp/index.tsx', 'package-lock.json'],
  },
};

/**
 * Builds the bundle, unless the one that stands there was made of the same sources.
 *
 * @param {keyof typeof BUILDS} name
 * @returns {Promise<string>} the build's folder
 */
export async function build(name) {
  const { make = exportBundle, finish, madeOf = SOURCES } = BUILDS[name];
  const folder = path.join(ROOT, BUILDS[name].folder);
  const sources = sourcesMark(madeOf);
  if (readIfThere(path.join(folder, MARK)) === sources) return folder;

  console.log(`Building for ${name} …`);
  mkdirSync(path.join(ROOT, '.cache'), { recursive: true });
  const workshop = mkdtempSync(path.join(ROOT, '.cache/build-'));
  const cleanUp = () => rmSync(workshop, { recursive: true, force: true });
  process.once('exit', cleanUp);
  try {
    const fresh = path.join(workshop, 'new');
    await make(fresh, BUILDS[name]);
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

/**
 * @param {string} folder
 * @param {{ platform: string, env?: NodeJS.ProcessEnv, project?: string }} build
 */
const exportBundle = (folder, { platform, env, project = '.' }) =>
  runExpo(['export', '--platform', platform, '--output-dir', folder, project], env);

/** Makes each script as Gradle and Xcode do for a release. What comes beside it is removed with the workshop. */
async function embedScripts(folder) {
  for (const system of ['android', 'ios']) {
    await runExpo([
      ...['export:embed', '--platform', system, '--dev', 'false', '--minify', 'false'],
      ...['--bundle-output', path.join(folder, `${system}.js`)],
      ...['--sourcemap-output', path.join(folder, '../map'), '--assets-dest', path.join(folder, '../assets')],
    ]);
  }
}

/**
 * @param {string[]} args
 * @param {NodeJS.ProcessEnv} [env]
 */
async function runExpo(args, env) {
  const { ok, output } = await runTool('expo', args, {
    env: { ...QUIET_EXPO, ...env, CI: '1', NODE_ENV: 'production' },
  });
  if (!ok) throw new Error(`The bundle could not be built.\n${output}`);
}

function sourcesMark(paths) {
  const hash = createHash('sha256');
  // The app's configuration holds what the environment decides.
  hash.update(JSON.stringify([require('../app.config.js'), readBuildValues()]));
  for (const file of paths.flatMap((source) => listFiles(path.join(ROOT, source)))) {
    if (!TESTS.test(file)) hash.update(path.relative(ROOT, file)).update('\0').update(readFileSync(file)).update('\0');
  }
  return hash.digest('hex');
}

/** The values that the environment gives. Defaults are for the local platform, which tells the page its own. */
function readBuildValues() {
  const names = Object.keys(require('../src/config/buildDefaults.json'));
  return Object.fromEntries(names.flatMap((name) => (process.env[name] ? [[name, process.env[name]]] : [])));
}

/** What lazily loaded screens share. The bundler lets the page load it at once. */
const COMMON_CODE = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/;
/** What a user sees after the sign-in, with its icons and texts. */
const NEXT_SCREENS = /\/(?:common|Navigator|SignedInStack|BottomTabs|outlines|en)-[^/]*\.js$/;
/** Texts are named by their language. The worker keeps those that somebody reads. */
const LANGUAGES = readdirSync(path.join(ROOT, 'src/i18n/tables'))
  .filter((file) => file.endsWith('.json') && !['en.json', 'first.json'].includes(file))
  .map((file) => path.basename(file, '.json'));
const TABLE = new RegExp(`/(${LANGUAGES.join('|')})-[0-9a-f]{32}\\.js$`);
/** What runs beside the first page. */
const FIRST_CODE = /^LateServices-[^/]*\.js$/;

/** The first page does without the screens' code and most letters. Its elements tell the app where the rest is. */
async function finishApp(folder) {
  await addSmallFonts(listFiles(path.join(folder, 'assets')).filter((file) => FONTS.test(file)));
  const page = path.join(folder, 'index.html');
  const found = COMMON_CODE.exec(readFileSync(page, 'utf8'));
  if (!found) throw new Error('The page does not name the code that lazily loaded files share.');
  const [script, common] = found;
  const shared = splitCommonCode(path.join(folder, common), FIRST_CODE);
  const toAddress = (file) => addressOf(path.relative(folder, file));
  const files = listFiles(folder).map(toAddress);
  const toLink = (name, address) => `<link data-later="${name}" href="${address}" />`;
  const next = files.filter((file) => NEXT_SCREENS.test(file)).map((file) => toLink('next', file));
  const fonts = files
    .filter((file) => FIRST_FONTS.test(file))
    .map((file) => `<link rel="preload" as="font" crossorigin href="${file}" />`);

  const smallFonts = SMALL_FONTS.map(
    ({ ending, letters, languages }) =>
      `<meta name="small-font" content="${letters}" data-ending="${ending}" data-languages="${languages}" />`,
  );
  const commonLinks = [toLink('first', toAddress(shared.first)), toLink('common', toAddress(shared.rest))];
  // No value can end the element that holds it.
  const launch = JSON.stringify({ build: readBuildValues() }).replaceAll('<', '\\u003c');
  const html = readFileSync(page, 'utf8')
    .replace('id="launch">{}', () => `id="launch">${launch}`)
    .replace('</title>', (end) => end + smallFonts.join(''))
    // In the head the fonts would hold up the first paint.
    .replace(script, () => [...fonts, ...commonLinks, ...next].join(''));
  writeFileSync(page, html);
  await finishWeb(folder);
}

const COMPILERS = { darwin: 'osx-bin/hermesc', linux: 'linux64-bin/hermesc', win32: 'win64-bin/hermesc.exe' };

/** The engine of phones refuses what it does not know. Only a release needs the bytecode, and the best of it. */
async function compileScripts(folder) {
  // There is no compiler for the others.
  if (process.platform === 'linux' && process.arch !== 'x64') {
    console.log('Left out: the compiler of phones does not run on this machine.');
    return;
  }
  const compiler = path.join(ROOT, 'node_modules/hermes-compiler/hermesc', COMPILERS[process.platform]);
  const scripts = listFiles(folder);
  // Beside the build, to be removed with its workshop. As root, the compiler would put a file in the place of /dev/null.
  const toBytecode = (index) => path.join(folder, `../${index}.hbc`);
  const results = await Promise.all(
    scripts.map((file, index) => run(compiler, ['-O0', '-emit-binary', '-out', toBytecode(index), file])),
  );
  const refused = results.find(({ ok }) => !ok);
  if (refused) throw new Error(`The engine of phones refuses a script.\n${refused.output}`);
}

/** Tells the page and the service worker which build they belong to, and packs what the server sends packed. */
async function finishWeb(folder) {
  rmSync(path.join(folder, 'metadata.json'));
  copyFilesForPdf(folder);
  const files = listFiles(folder);
  const hash = createHash('sha256');
  for (const file of files) hash.update(path.relative(folder, file)).update('\0').update(readFileSync(file));
  const mark = hash.digest('hex').slice(0, 16);

  const addresses = files.map((file) => addressOf(path.relative(folder, file)));
  const own = ['/index.html', '/sw.js'];
  // That folder has a worker of its own, at another port.
  const isOfPackages = (address) => path.posix.dirname(address) === '/packages';
  const isKept = (address) => !KEPT_ON_DEMAND.test(address) || FIRST_FONTS.test(address) || ICON_FONT.test(address);
  const others = addresses.filter((address) => !own.includes(address) && !isOfPackages(address) && isKept(address));
  const list = others.filter((address) => !TABLE.test(address)).map((address) => JSON.stringify(address));
  const tables = others.flatMap((address) => {
    const [, language] = TABLE.exec(address) ?? [];
    return language ? `${JSON.stringify(language)}:${JSON.stringify(address)}` : [];
  });
  const findReader = (pattern) =>
    addresses.filter((address) => pattern.test(address)).map((address) => JSON.stringify(address));
  for (const name of own) {
    const file = path.join(folder, name);
    const text = readFileSync(file, 'utf8');
    writeFileSync(
      file,
      text
        .replaceAll('%BUILD%', mark)
        .replace('/* %FILES% */', () => list.join())
        .replace('/* %TABLES% */', () => tables.join())
        .replace('/* %PDF_READER% */', () => findReader(READERS.PDF).join())
        .replace('/* %HEIC_READER% */', () => findReader(READERS.HEIC).join()),
    );
  }
  await packFiles(folder);
}

/** Their address changes with the package, as the names of other files do with their content. */
function copyFilesForPdf(folder) {
  const manifest = require.resolve('pdfjs-dist/package.json');
  const { version } = JSON.parse(readFileSync(manifest, 'utf8'));
  for (const name of FOLDERS_FOR_PDF) {
    cpSync(path.join(path.dirname(manifest), name), path.join(folder, `assets/pdfjs-${version}`, name), {
      recursive: true,
    });
  }
}

/** As the browser writes it: "@" stays as it is. */
const addressOf = (file) => encodeURI(`/${file.replaceAll(path.sep, '/')}`);

const PACKERS = {
  gz: (content) => promisify(gzip)(content, { level: 9 }),
  br: promisify(brotliCompress),
};

async function packFiles(folder, formats = ['gz', 'br']) {
  const files = listFiles(folder).filter((file) => PACKED.test(file));
  // Whole fonts are many and seldom asked for: they would take more time than all scripts.
  const isWorthIt = (file, format) => format === 'gz' || !FONTS.test(file);
  await Promise.all(
    formats.flatMap((format) => files.filter((file) => isWorthIt(file, format)).map((file) => pack(file, format))),
  );
}

async function pack(file, format) {
  const content = readFileSync(file);
  const packed = await PACKERS[format](content);
  if (packed.length < content.length) writeFileSync(`${file}.${format}`, packed);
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
