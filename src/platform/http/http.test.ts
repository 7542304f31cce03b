import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { version } from '@/config/version.json';
import { device } from '@/platform/device';
import { createTimeout } from '@/utils/createTimeout';
import { preparePlatform } from '../../../server/preparePlatform';
import { fetchWithTimeout } from '.';

const { platform, control } = preparePlatform();
let url: string;

beforeAll(() => {
  url = `${platform.url}/ip`;
});
afterEach(() => jest.restoreAllMocks());

test('a call fails at its time limit, and does not arrive later', async () => {
  const isCut = jest.fn();
  const server = createServer((request) => void request.on('close', isCut)).listen(0);
  const { port } = server.address() as AddressInfo;
  await expect(fetchWithTimeout(`http://localhost:${port}`, { timeout: 200 })).rejects.toThrow('Request timed out');
  while (isCut.mock.calls.length === 0) await createTimeout(5);
  server.close();
});

test('a time limit of 0 is the default one', async () => {
  await control.addFault({ method: 'GET', path: '/ip', delay: 1000 });
  jest.useFakeTimers({ advanceTimers: false });
  const failed = jest.fn();
  fetchWithTimeout(url, { timeout: 0 }).catch(failed);

  await jest.advanceTimersByTimeAsync(29999);
  expect(failed).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(failed).toHaveBeenCalledWith(new Error('Request timed out'));
  jest.useRealTimers();
});

test('a refusal is an answer, a cut connection is the failure of the call', async () => {
  await control.addFault({ method: 'GET', path: '/ip', status: 500, body: 'broken' });
  const answer = await fetchWithTimeout(url);
  expect([answer.status, await answer.text()]).toEqual([500, 'broken']);

  await control.addFault({ method: 'GET', path: '/ip', drop: 'before' });
  await expect(fetchWithTimeout(url)).rejects.toThrow('fetch failed');
});

test.each([
  [false, 'mobile'],
  [true, 'tablet'],
])('tablet %p: a caller adds headers and changes none of the mandatory ones', async (isTablet, kind) => {
  jest.spyOn(device, 'isTablet').mockReturnValue(isTablet);
  const headers = { 'x-client-referer': 'web', referer: 'web', Authorization: 'Bearer a', 'X-Subdomain': 'acme' };
  await fetchWithTimeout(url, { method: 'POST', headers, body: 'text' });

  const [request] = await control.requests();
  expect(request).toMatchObject({ method: 'POST', body: 'text' });
  expect(request?.headers).toMatchObject({
    authorization: 'Bearer ***',
    'x-subdomain': 'acme',
    referer: 'mobile',
    device: kind,
    'client-app-version': version,
    'client-app-id': 'com.palvex.learning',
    'client-device-platform': 'android',
    'client-device': kind,
    'client-referer': 'mobile',
    'x-client-referer': 'mobile',
    'x-client-device': kind,
  });
});

test('other sites get none of the mandatory headers', async () => {
  await fetchWithTimeout(url, { method: 'HEAD', headers: { Range: 'bytes=0-1' }, withoutOwnHeaders: true });
  const [request] = await control.requests();
  expect(request).toMatchObject({ method: 'HEAD', headers: { range: 'bytes=0-1' } });
  expect(Object.keys(request?.headers ?? {}).filter((name) => /client|device|referer/.test(name))).toEqual([]);
});
