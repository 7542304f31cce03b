import { createServer } from 'node:net';
import { gzipSync } from 'node:zlib';
import type { FastifyInstance } from 'fastify';
import { createApp, createPlatform } from '../createApp';
import { steer } from '../steer';

const KEY = '5f0c1e7a9b3d4862a1f6c8e2d7b4093a';

let app: FastifyInstance;
let url: string;
let control: ReturnType<typeof steer>;

beforeAll(async () => {
  app = createApp(createPlatform({}));
  url = await app.listen({ host: '127.0.0.1', port: 0 });
  control = steer({ url });
});
beforeEach(() => control.reset());
afterAll(() => app.close());

const lines = (...values: unknown[]) => values.map((value) => JSON.stringify(value)).join('\n');
const sendReport = (body: string | Uint8Array<ArrayBuffer>, query = '', headers = {}) =>
  fetch(`${url}/reports/api/1/envelope/${query}`, { method: 'POST', body, headers });

test('a report is taken with the key of the project, wherever its sender puts it', async () => {
  const event = { message: 'x' };
  const report = lines({ event_id: 'e1' }, { type: 'event' }, event);
  const withKey = lines({ event_id: 'e1', dsn: `http://${KEY}@localhost/reports/1` }, { type: 'event' }, event);

  const answers = [
    await sendReport(report, `?sentry_key=${KEY}`),
    await sendReport(report, '', { 'X-Sentry-Auth': `Sentry sentry_version=7, sentry_key=${KEY}, sentry_client=a` }),
    await sendReport(withKey, '', { 'Content-Type': 'application/x-sentry-envelope' }),
    await sendReport(new Uint8Array(gzipSync(withKey)), '', { 'Content-Encoding': 'gzip' }),
  ];
  expect(await Promise.all(answers.map((answer) => answer.json()))).toEqual(Array(4).fill({ id: 'e1' }));
  expect(await control.reports()).toEqual({ crashes: Array(4).fill(event), events: [], messages: [] });

  const refused = [
    await sendReport(report),
    await sendReport(report, '?sentry_key=other'),
    await sendReport('{"dsn"', `?sentry_key=${KEY}`),
  ];
  expect(refused.map(({ status }) => status)).toEqual([403, 403, 400]);
  expect((await control.reports()).crashes).toHaveLength(4);
});

test('only the events of an envelope are crashes, also behind a payload of several lines', async () => {
  const attachment = 'é\n{"type":"event"}\n';
  const about = { type: 'attachment', length: Buffer.byteLength(attachment) };
  const event = lines({ type: 'event' }, { message: 'behind' });
  await sendReport(`${lines({}, about)}\n${attachment}\n${event}\n`, `?sentry_key=${KEY}`);
  expect((await control.reports()).crashes).toEqual([{ message: 'behind' }]);
});

test.each([
  ['/flags', 'demo-flags-key', 200],
  ['/flags', 'other', 403],
  ['/events/product', 'demo-product-key', 204],
  ['/events/product', 'demo-guidance-key', 403],
  ['/events/guidance', 'demo-guidance-key', 204],
  ['/events/guidance', undefined, 400],
])('%s answers the key "%s" with %i', async (path, key, status) => {
  const body = JSON.stringify({ key, context: {}, records: [{ name: 'Login' }] });
  const answer = await fetch(url + path, { method: 'POST', headers: { 'X-Client-Key': key ?? '' }, body });
  expect(answer.status).toBe(status);
  expect((await control.reports()).events).toHaveLength(status === 204 ? 1 : 0);
});

test('for callers from elsewhere the control calls do not exist', async () => {
  const elsewhere = createServer((socket) => {
    Object.defineProperty(socket, 'remoteAddress', { value: '192.0.2.7' });
    app.server.emit('connection', socket);
  });
  await new Promise<void>((resolve) => elsewhere.listen(0, '127.0.0.1', resolve));
  const address = elsewhere.address();
  const visitor = `http://127.0.0.1:${typeof address === 'object' && address?.port}`;

  expect(await (await fetch(`${visitor}/ip?format=json`)).json()).toEqual({ ip: '192.0.2.7' });
  expect((await fetch(`${visitor}/control/requests`)).status).toBe(404);
  await expect(steer({ url: visitor }).reset()).rejects.toThrow('not found');
  expect(await control.requests()).toHaveLength(1);
  elsewhere.close();
});

test('a reset to an unknown scenario changes nothing', async () => {
  await fetch(`${url}/ip`);
  await expect(control.reset('unknown')).rejects.toThrow('Unknown scenario');
  expect(await control.requests()).toHaveLength(1);
});

test.each([
  ['http://acme.localhost:3002', true],
  ['https://localhost.example', false],
])('whether pages of %s may call: %p', async (Origin, allowed) => {
  const asked = { 'Access-Control-Request-Method': 'PUT', 'Access-Control-Request-Headers': 'x-subdomain,device' };
  const permission = await fetch(`${url}/ip`, { method: 'OPTIONS', headers: { Origin, ...asked } });
  expect(permission.headers.get('Access-Control-Allow-Headers')).toBe(allowed ? 'x-subdomain,device' : null);
  expect(permission.headers.get('Access-Control-Max-Age')).toBe(allowed ? '600' : null);

  const refusal = await fetch(`${url}/unknown`, { method: 'POST', headers: { Origin } });
  expect(refusal.status).toBe(404);
  expect(refusal.headers.get('Access-Control-Allow-Origin')).toBe(allowed ? Origin : null);
  expect(refusal.headers.get('Access-Control-Expose-Headers')).toBe(allowed ? 'Reason, api-message' : null);
});
