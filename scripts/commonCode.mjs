import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';

/** As the bundler writes a module: its code, then its name, then those that it asks for, by place. */
const MODULE = /^__d\(.*,"([^"]+)",(\[(?:"[^"]*"|null|,)*\]|\{"(?:0|paths)":.*\})\);\s*$/s;

/** @typedef {{ name: string, code: string, needs: string[] }} Module */

/** @returns {Module} */
function readModule(code) {
  const [, name, list] = MODULE.exec(code) ?? [];
  if (!name) throw new Error(`The bundler writes modules in another way than expected: ${code.slice(-200)}`);
  // What comes by `import()` has an address, and is not needed at once.
  const { paths = {}, ...places } = JSON.parse(list);
  return { name, code, needs: Object.values(places).filter((needed) => !(needed in paths)) };
}

const readModules = (file) =>
  readFileSync(file, 'utf8')
    .split(/\n(?=__d\()/)
    .filter((code) => code.startsWith('__d('))
    .map(readModule);

function write(folder, name, modules) {
  const content = modules.map(({ code }) => code).join('\n');
  const file = path.join(folder, `${name}-${createHash('md5').update(content).digest('hex')}.js`);
  writeFileSync(file, content);
  return file;
}

/**
 * The bundler puts all that two lazily loaded files share into one, whose weight grows with every screen. This takes out
 * what the first of these files needs, so that nobody has to wait there for the rest.
 *
 * @param {string} common the shared file
 * @param {RegExp} first the names of the files that are needed before all others
 * @returns {{ first: string, rest: string }} the two files in its place
 */
export function splitCommonCode(common, first) {
  const folder = path.dirname(common);
  const modules = readModules(common);
  const shared = new Map(modules.map((module) => [module.name, module]));
  const needed = new Set();
  const waiting = readdirSync(folder)
    .filter((name) => first.test(name))
    .flatMap((name) => readModules(path.join(folder, name)));
  if (waiting.length === 0) throw new Error(`No file is named like ${first}`);
  for (const { needs } of waiting) {
    for (const module of needs.flatMap((name) => shared.get(name) ?? [])) {
      if (needed.has(module)) continue;
      needed.add(module);
      waiting.push(module);
    }
  }
  rmSync(common);
  return {
    first: write(folder, 'first', [...needed]),
    rest: write(
      folder,
      'common',
      modules.filter((module) => !needed.has(module)),
    ),
  };
}
