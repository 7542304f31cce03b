import { readFileSync } from 'node:fs';
import path from 'node:path';
import { createContext, Script } from 'node:vm';
import { buildSync } from 'esbuild';
import { createMachine } from './machine';
import type { createNativeSide } from './native';
import type { System } from './nativeSources';

const SCRIPTS = path.join(__dirname, '../../.cache/phones');

/** The engine of phones does without them. */
const LACKING = ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter'];

function bundleNativeSide(): string {
  const { outputFiles } = buildSync({
    entryPoints: [path.join(__dirname, 'native/index.ts')],
    bundle: true,
    write: false,
    format: 'iife',
    globalName: 'nativeSide',
  });
  return `${outputFiles[0]?.text} nativeSide.createNativeSide`;
}

/** Starts the app beside a native side of our own: as a release for that system has it, or as its developers do. */
export function startPhone(
  system: System,
  folder: string,
  build: Record<string, string>,
  script: System | 'debug' = system,
) {
  const context = createContext({ TextEncoder, atob, btoa });
  const run = (text: string, filename: string) => new Script(text, { filename }).runInContext(context);
  run(`for (const name of ${JSON.stringify(LACKING)}) delete Intl[name]`, 'engine.js');

  const machine = createMachine(system, folder, build);
  const { log, errors, kill } = machine;
  const create: typeof createNativeSide = run(bundleNativeSide(), 'nativeSide.js');
  const { startApp, ...phone } = create(machine);
  run(readFileSync(path.join(SCRIPTS, `${script}.js`), 'utf8'), `${script}.js`);
  startApp();
  return { ...phone, log, errors, kill };
}
