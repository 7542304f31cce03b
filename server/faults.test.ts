import { once } from 'node:events';
import { Agent, get, type IncomingMessage } from 'node:http';
import { preparePlatform } from './preparePlatform';
import { startPlatform } from './startPlatform';
import { steer } from './steer';

const { platform, control } = preparePlatform();

const ENVELOPE =
  '{"dsn":"http://5f0c1e7a9b3d4862a1f6c8e2d7b4093a@localhost/reports/1"}\n{"type":"event"}\n{"message":"x"}';

const sendReport = () => fetch(`${platform.url}/reports/api/1/envelope/`, { method: 'POST', body: ENVELOPE });

test('a fault answers the next calls of its method and path, whatever their query, then the handler is back', async () => {
  await control.addFault({ method: 'GET', path: '/ip', times: 2, status: 503, body: { error: 'busy' } });

  const other = await fetch(`${platform.url}/ip`, { method: 'POST' });
  const first = await fetch(`${platform.url}/ip?format=json`);
  const second = await fetch(`${platform.url}/ip`);
  const third = await fetch(`${platform.url}/ip`);

  expect([other.status, first.status, second.status, third.status]).toEqual([404, 503, 503, 200]);
  expect(await first.json()).toEqual({ error: 'busy' });
  expect(await control.requests()).toHaveLength(4);
});

test('a delayed call is late and answered by its handler', async () => {
  await control.addFault({ method: 'GET', path: '/ip', delay: 200 });
  const start = performance.now();
  expect(await (await fetch(`${platform.url}/ip`)).text()).toMatch(/^(127\.0\.0\.1|::1)$/);
  expect(performance.now() - start).toBeGreaterThan(190);
});

test.each([
  ['before', []],
  ['after', [{ message: 'x' }]],
] as const)('a connection cut %s the write', async (drop, crashes) => {
  await fetch(`${platform.url}/ip`);
  await control.addFault({ method: 'POST', path: '/reports/api/1/envelope/', drop });
  const meanwhile = await fetch(`${platform.url}/ip`);

  expect(meanwhile.headers.get('Connection')).toBe('close');
  await expect(sendReport()).rejects.toThrow('fetch failed');
  expect((await control.reports()).crashes).toEqual(crashes);
  expect((await sendReport()).status).toBe(200);
});

test('no connection used before is left while a cut waits', async () => {
  const agent = new Agent({ keepAlive: true });
  const answer = await new Promise<IncomingMessage>((resolve) => get(`${platform.url}/ip`, { agent }, resolve));
  const { socket } = answer;
  await once(answer.resume(), 'end');
  await control.addFault({ method: 'GET', path: '/ip', drop: 'after' });
  if (!socket.destroyed) await once(socket, 'close');
});

test('a lasting fault cuts every so many calls of the two APIs', async () => {
  await control.addLastingFault({ every: 3, status: 503 });
  const call = async (path: string) => (await fetch(platform.url + path)).status;
  const statuses = [];
  for (const path of ['/mw/a', '/ip', '/api-mobile/a', '/mw/a', '/mw/a', '/mw/a', '/mw/a'])
    statuses.push(await call(path));
  expect(statuses.map((status) => status === 503)).toEqual([false, false, false, true, false, false, true]);
  await control.reset();
  expect([await call('/mw/a'), await call('/mw/a'), await call('/mw/a')]).not.toContain(503);
});

test.each([
  [{ times: 0 }, 'times'],
  [{ method: 'get' }, 'method'],
  [{ path: 'http://localhost/ip' }, 'path'],
  [{ body: 'without a status' }, 'status'],
  [{ stauts: 500 }, 'additional'],
])('the fault %p, which would never show, is refused', async (fault, reason) => {
  await expect(control.addFault({ method: 'GET', path: '/ip', ...fault })).rejects.toThrow(reason);
});

test('closing does not wait for calls that are held back', async () => {
  const own = await startPlatform();
  await steer(own).addFault({ method: 'GET', path: '/ip', delay: 60_000 });
  const held = expect(fetch(`${own.url}/ip`)).rejects.toThrow('fetch failed');
  while ((await steer(own).requests()).length === 0);
  await own.close();
  await held;
});
