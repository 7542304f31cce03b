const { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } = require('node:fs');
const path = require('node:path');

const ROOT = path.join(__dirname, '..');
const SOURCES = path.join(ROOT, 'src');
/** Notes what the pages that run apart from the app are made of: the bundler sees only their texts. */
const PACKAGES_OF_PAGES = path.join(SOURCES, 'webPages/built/packages.json');

const PACKAGE = /^.*[\\/]node_modules[\\/](?:@[^\\/]+[\\/])?[^\\/]+/;
const TEXT = /^(?:licen[cs]e|copying|notice)/i;

/** @param {string} file */
const findPackage = (file) => (path.isAbsolute(file) ? PACKAGE.exec(file)?.[0] : undefined);

/** The folders of all packages that the bundle holds something of. */
const packages = new Set();

/** @param {string} folder */
const readTexts = (folder) =>
  readdirSync(folder)
    .filter((name) => TEXT.test(name))
    .map((name) => readFileSync(path.join(folder, name), 'utf8').trim())
    .join('\n\n');

function describePackage(folder) {
  const { name, version, license } = JSON.parse(readFileSync(path.join(folder, 'package.json'), 'utf8'));
  return { name: `${name} ${version}`, text: readTexts(folder) || `Licence: ${license}` };
}

/** Fonts and icons have their licences beside them. */
function describeOwnFolders() {
  const folders = readdirSync(SOURCES, { recursive: true })
    .map(String)
    .filter((file) => path.basename(file).startsWith('LICENSE.'))
    .map((file) => path.dirname(file));
  return folders.map((folder) => ({
    name: folder.replaceAll(path.sep, '/'),
    text: readTexts(path.join(SOURCES, folder)),
  }));
}

/** What reads the same stands there once. */
function writeDown(works) {
  const namesByText = new Map();
  // A package can be there twice in the same version.
  for (const { name, text } of works) namesByText.set(text, new Set(namesByText.get(text)).add(name));
  const sections = [...namesByText].map(([text, names]) => `${'='.repeat(80)}\n${[...names].join('\n')}\n\n${text}\n`);
  return `This app holds the work of others, under these licences.\n\n${sections.join('\n')}`;
}

/** Where the command that runs the bundler puts what belongs to the bundle. */
function findOutput() {
  const read = (option) => process.argv[process.argv.indexOf(option) + 1];
  if (process.argv.includes('--output-dir')) return read('--output-dir');
  if (!process.argv.includes('--assets-dest')) return undefined;
  // Android takes files as they are from this folder alone.
  return path.join(read('--assets-dest'), process.argv.includes('android') ? 'raw' : '');
}

function writeLicences() {
  const output = findOutput();
  if (!output || packages.size === 0) return;
  if (existsSync(PACKAGES_OF_PAGES)) {
    for (const folder of JSON.parse(readFileSync(PACKAGES_OF_PAGES, 'utf8'))) packages.add(path.join(ROOT, folder));
  }
  // For the source map, which Android's build asks for, modules come once more, by paths that begin at the project.
  const folders = [...packages].filter((folder) => existsSync(folder));
  const works = folders.sort().map(describePackage);
  mkdirSync(output, { recursive: true });
  writeFileSync(path.join(output, 'licences.txt'), writeDown([...works, ...describeOwnFolders()]));
}

/** Goes through all that is bundled, and leaves nothing out. */
function noteModule({ path: file }) {
  if (packages.size === 0) process.once('exit', writeLicences);
  const folder = findPackage(file);
  if (folder) packages.add(folder);
  return true;
}

module.exports = { findPackage, noteModule };
