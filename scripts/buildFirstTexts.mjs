import { writeFileSync } from 'node:fs';
import { FIRST_TEXTS, findFirstTexts } from './firstTexts.mjs';

const table = {};
for (const { key, text } of await findFirstTexts()) {
  const groups = key.split('.');
  const name = groups.pop();
  let place = table;
  for (const group of groups) {
    place[group] ??= {};
    place = place[group];
  }
  place[name] = text;
}
writeFileSync(FIRST_TEXTS, `${JSON.stringify(table, null, 2)}\n`);
