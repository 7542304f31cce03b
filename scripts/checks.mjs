import { runTool } from './processes.mjs';

/** The second one takes the browser sides of files that have one, the third one the scripts. */
const CONFIGURATIONS = ['tsconfig.json', 'tsconfig.web.json', 'tsconfig.scripts.json'];

export async function checkTypes() {
  const results = await Promise.all(CONFIGURATIONS.map((file) => runTool('tsc', ['--project', file])));
  // Most errors appear in the first two. What belongs to one is indented below it.
  const errors = new Set(results.flatMap(({ output }) => output.trimEnd().split(/\n(?=\S)/)));
  return { ok: results.every(({ ok }) => ok), output: [...errors].join('\n') };
}

export const lint = () => runTool('biome', ['check']);

export async function checkTexts() {
  // The packages may have been installed a moment ago.
  const { checkFirstTexts } = await import('./firstTexts.mjs');
  return checkFirstTexts();
}
