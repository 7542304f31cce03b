import { io, type Socket } from 'socket.io-client';
import { WebSocket, WebSocketServer } from 'ws';
import { callAsApp, signInLearner } from '../asApp';
import { type RunningPlatform, startPlatform } from '../startPlatform';
import { signListener } from './companies';

const KEY = 'e5b80c4d17f2a963be5b80c4d17f2a96e5b80c4d17f2a963be5b80c4d17f2a96';

let platform: RunningPlatform;
const sockets: Socket[] = [];

beforeAll(async () => {
  platform = await startPlatform();
});
afterEach(() => {
  for (const socket of sockets.splice(0)) socket.disconnect();
});
afterAll(() => platform.close());

function open(path: string, query: Record<string, string>): Socket {
  const socket = io(platform.url + path, { query, transports: ['websocket'], forceNew: true });
  sockets.push(socket);
  return socket;
}

const listen = (userId: number, companyId = '42', changes = {}) =>
  open(`/company_${companyId}`, {
    authSignature: signListener('42', userId),
    userId: String(userId),
    socketIoAuthKey: KEY,
    ...changes,
  });

/** What arrives next. */
async function next(socket: Socket, event: string): Promise<unknown> {
  const received = await new Promise((resolve) => socket.once(event, resolve));
  return received instanceof Error ? received.message : received;
}

test('everybody in a company hears who comes and goes, once for all devices of somebody', async () => {
  const first = listen(7);
  expect(await next(first, 'message')).toEqual({ event: 'event_connected', message: { onlineUsers: [7] } });

  const phone = listen(9);
  expect(await next(first, 'platform-user-online')).toEqual({ event: 'event_online', message: { userId: 9 } });
  const tablet = listen(9);
  expect(await next(tablet, 'message')).toEqual({ event: 'event_connected', message: { onlineUsers: [7, 9] } });

  const changes: unknown[] = [];
  first.onAny((name) => changes.push(name));
  phone.disconnect();
  tablet.disconnect();
  expect(await next(first, 'platform-user-offline')).toEqual({ event: 'event_offline', message: { userId: 9 } });
  expect(changes).toEqual(['platform-user-offline']);
});

test.each([
  ['another company', () => listen(7, '44')],
  ['another user', () => listen(7, '42', { userId: '9' })],
  ['an app without the key', () => listen(7, '42', { socketIoAuthKey: '' })],
  ['a permit of another kind', () => open('/updateSessionTime', { token: signListener('42', 7) })],
  ['no permit', () => open('/updateSessionTime', {})],
])('a socket for %s is refused', async (_, connect) => {
  expect(await next(connect(), 'connect_error')).toMatch(/^The (?:app may not listen|token is good for no step)/);
});

test.each([
  ['another app', 'other', 'talk-unread-messages', 'Unknown app'],
  ['nobody whom the platform has let in', '7d42c1e9b05f3a688e1c', 'presence-talk-12', 'not listen to presence-talk-12'],
])('a channel is closed to %s', async (_, key, channel, reason) => {
  const socket = new WebSocket(`${platform.url.replace('http', 'ws')}/app/${key}?protocol=7`);
  const answer = new Promise((resolve) => {
    socket.on('close', (_code, text) => resolve(String(text)));
    socket.on('message', (text) => String(text).includes('pusher:error') && resolve(String(text)));
  });
  const data = { channel, auth: `${key}:forged`, channel_data: '{"user_id":"7"}' };
  socket.on('open', () => socket.send(JSON.stringify({ event: 'pusher:subscribe', data })));
  expect(await answer).toMatch(reason);
  socket.close();
});

test('each report adds ten seconds to the one step that it is for', async () => {
  const { bearer } = await signInLearner(`${platform.url}/mw`, 'acme');
  const read = async (path: string) => (await callAsApp(`${platform.url}/mw${path}`, 'acme', bearer)).json();
  const timeSpent = async (): Promise<number> =>
    (await read('/trainings/mobile/getTrainingSubscriptionResults/109')).results.totalTime;
  const report = (idstep: number, family = 'prod') =>
    fetch(`${platform.url}/${family}/send`, {
      method: 'POST',
      body: JSON.stringify({ idstep, iduser: 7, referer: 'mobile', device: 'mobile' }),
    });
  const before = await timeSpent();

  expect((await report(1092)).status).toBe(200);
  const refused = [await report(1092, 'ovh'), await report(5), await report(1084)];
  expect(refused.map(({ status }) => status)).toEqual([404, 404, 404]);
  expect(await timeSpent()).toBe(before + 10);

  expect(await read('/trainings/getUpdatSessionTimeJwtToken/109/1084')).toMatchObject({ statusCode: 404 });
  const { token } = await read('/trainings/getUpdatSessionTimeJwtToken/109/1092');
  const socket = open('/updateSessionTime', { token });
  for (const status of ['pageInit', 'addTime']) socket.send(JSON.stringify({ token, status }));
  socket.send(JSON.stringify({ token: 'other', status: 'addTime' }));
  socket.send('no frame');
  while ((await timeSpent()) === before + 10);
  expect(await timeSpent()).toBe(before + 20);
});

test('the bundler keeps the sockets that are its own', async () => {
  const bundler = new WebSocketServer({ port: 0, host: '127.0.0.1' });
  bundler.on('connection', (socket, { url }) => socket.send(String(url)));
  await new Promise((resolve) => bundler.once('listening', resolve));
  const address = bundler.address();
  const port = typeof address === 'object' && address?.port;
  const server = await startPlatform({ devServer: `http://127.0.0.1:${port}` });

  const own = new WebSocket(`${server.url.replace('http', 'ws')}/hot`);
  expect(await new Promise((resolve) => own.once('message', (text) => resolve(String(text))))).toBe('/hot');
  const ours = io(`${server.url}/updateSessionTime`, { transports: ['websocket'], forceNew: true });
  sockets.push(ours);
  expect(await next(ours, 'connect_error')).toMatch('no step');

  own.close();
  await server.close();
  bundler.close();
});
