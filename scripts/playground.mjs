import { parseArgs } from 'node:util';
import { build } from './build.mjs';
import { installPackages } from './setup.mjs';

async function main() {
  const { values } = parseArgs({ options: { port: { type: 'string', default: '3002' } } });
  await installPackages();
  const webRoot = await build('playground');

  // Installed by now, as the server's own packages are.
  const { require } = await import('tsx/cjs/api');
  const { startPlatform } = require('../server/startPlatform.ts', import.meta.url);
  const { url } = await startPlatform({ port: Number(values.port), build: { EDITION: 'companies' }, webRoot });
  console.log(url);
}

main().catch((error) => {
  console.error(error.message);
  process.exit(1);
});
