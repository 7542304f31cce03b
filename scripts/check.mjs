import { checkTexts, checkTypes, lint } from './checks.mjs';
import { installPackages } from './setup.mjs';

await installPackages();
for (const { ok, output } of await Promise.all([checkTypes(), lint(), checkTexts()])) {
  if (output) console.log(output);
  if (!ok) process.exitCode = 1;
}
