import { type ChildProcessWithoutNullStreams, spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:http';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';

// Each starts processes of its own.
jest.setTimeout(90_000);

const servers: ChildProcessWithoutNullStreams[] = [];

function start(...flags: string[]) {
  const server = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts', ...flags], {
    cwd: join(__dirname, '..'),
  });
  servers.push(server);
  return server;
}

/** Stands in for the bundler, which refuses pages of other hosts than its own. */
const bundler = createServer(async (request, response) => {
  if (request.headers.origin) return response.writeHead(500).end();
  response.setHeader('Content-Type', request.url?.includes('.bundle') ? 'text/javascript' : 'text/html');
  return response.end(
    `<head><script id="launch">{}</script></head>${request.method} ${request.url} ${await text(request)}`,
  );
});
let bundlerPort: number;

beforeAll(async () => {
  await once(bundler.listen(0, '127.0.0.1'), 'listening');
  const address = bundler.address();
  if (typeof address === 'object' && address) bundlerPort = address.port;
});
// A test that fails leaves its servers behind.
afterEach(() => Promise.all(servers.splice(0).map((server) => server.kill('SIGKILL') && once(server, 'exit'))));
afterAll(() => void bundler.close());

test('started for development, it completes the pages of the bundler and hands on what it does not know', async () => {
  const server = start('--port', '0', '--arg', 'NAME=a=b', '--dev-server', `http://127.0.0.1:${bundlerPort}`);
  const [line] = await once(server.stdout, 'data');
  const url = String(line).trim();
  const headers = { Origin: 'http://acme.localhost:3002' };

  const page = await (await fetch(`${url}/training/view/12`, { headers })).text();
  expect(page).toContain('{"arguments":{"NAME":"a=b"}');
  expect(page).toContain('"EDITION":"companies"');
  expect(page).toContain('</head>GET /training/view/12');

  const bundle = await fetch(`${url}/index.bundle?dev=true`, { method: 'POST', headers, body: '{"a":1}' });
  expect(await bundle.text()).toBe('<head><script id="launch">{}</script></head>POST /index.bundle?dev=true {"a":1}');
  expect((await fetch(`${url}/control/unknown`)).status).toBe(404);

  server.kill('SIGTERM');
  // Windows has no signals, and ends it at once.
  expect(await once(server, 'exit')).toEqual(process.platform === 'win32' ? [null, 'SIGTERM'] : [0, null]);
});

test('what it cannot start with is one clear line', async () => {
  const cases = [
    [['--port', String(bundlerPort)], `Port ${bundlerPort} is in use\n`],
    [['--scenario', 'x'], 'Unknown scenario "x". Known: standard, day, large, talks\n'],
    [['--edition', 'x'], 'Unknown edition "x". Known: companies, white-label\n'],
    [['--colour'], "Unknown option '--colour'\n"],
  ] as const;
  await Promise.all(
    cases.map(async ([flags, complaint]) => {
      const server = start(...flags);
      const [said, [code]] = await Promise.all([text(server.stderr), once(server, 'exit')]);
      expect([said, code]).toEqual([complaint, 1]);
    }),
  );
});
