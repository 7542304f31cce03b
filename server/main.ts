import { parseArgs } from 'node:util';
import { startPlatform } from './startPlatform';

const EDITIONS: Record<string, Record<string, string>> = {
  companies: { EDITION: 'companies' },
  'white-label': {},
};

function readPort(name: string, text: string): number {
  const port = /^\d+$/.test(text) ? Number(text) : Number.NaN;
  if (port <= 65535) return port;
  throw new Error(`--${name} takes a number up to 65535, not "${text}"`);
}

function readEdition(name: string): Record<string, string> {
  const build = Object.hasOwn(EDITIONS, name) && EDITIONS[name];
  if (build) return build;
  throw new Error(`Unknown edition "${name}". Known: ${Object.keys(EDITIONS).join(', ')}`);
}

function readArgument(text: string): [string, string] {
  const [, name, value] = /^([^=]+)=(.*)$/s.exec(text) ?? [];
  if (name !== undefined && value !== undefined) return [name, value];
  throw new Error(`--arg takes NAME=VALUE, not "${text}"`);
}

function readAddress(text: string | undefined): string | undefined {
  if (text === undefined || URL.canParse(text)) return text;
  throw new Error(`--dev-server takes an address, not "${text}"`);
}

async function main(): Promise<void> {
  const { values } = parseArgs({
    options: {
      port: { type: 'string', default: '3002' },
      'packages-port': { type: 'string' },
      scenario: { type: 'string', default: 'standard' },
      edition: { type: 'string', default: 'companies' },
      arg: { type: 'string', multiple: true, default: [] },
      'dev-server': { type: 'string' },
    },
  });
  const port = readPort('port', values.port);
  const packagesPort = values['packages-port'];
  const platform = await startPlatform({
    port,
    // The next one, unless any port will do.
    packagesPort: packagesPort === undefined ? port && port + 1 : readPort('packages-port', packagesPort),
    scenario: values.scenario,
    build: readEdition(values.edition),
    launchArguments: Object.fromEntries(values.arg.map(readArgument)),
    devServer: readAddress(values['dev-server']),
  });
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, platform.close);
  console.log(platform.url);
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exitCode = 1;
});
