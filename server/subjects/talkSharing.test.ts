import type { FastifyInstance } from 'fastify';
import { companyValue, signInToApis } from '../asApp';
import { createApp, createPlatform } from '../createApp';
import type { Platform } from '../platform';

let platform: Platform;
let app: FastifyInstance;
let call: (path: string, body?: object) => Promise<Response>;

beforeEach(async () => {
  platform = createPlatform({});
  app = createApp(platform);
  const url = await app.listen({ host: '127.0.0.1', port: 0 });
  const { mobileToken } = await signInToApis(url);
  call = (path, body) =>
    fetch(`${url}/api-mobile/community/${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { Authorization: `Bearer ${mobileToken}`, 'X-Subdomain': companyValue('acme') },
      body: body && JSON.stringify(body),
    });
});
afterEach(() => app.close());

const list = async (query = '') => (await call(`boards-for-training-share/1${query}`)).json();
const share = async (talkId: number, trainingId = 1) => {
  const answer = await call('share_training', { content: 'Look', talkId, trainingId });
  return [answer.status, answer.ok ? await answer.text() : undefined];
};
const talks = () => platform.state.data.companies[0]?.talks ?? [];
const messagesIn = (id: number) => talks().find((talk) => talk.id === id)?.messages ?? [];

test('a course can go to boards, talks and colleagues, in this order', async () => {
  const [first, second] = [await list(), await list('?page=2')];
  expect(first).toMatchObject({ page: 1, nbPages: 2, nbResults: 27, limitExceeded: false });
  const targets = [...first.data, ...second.data].map(({ type, id }) => `${type} ${id}`);
  expect(first.data).toHaveLength(15);
  expect(targets).toEqual([
    ...[21, 22, 23, 24, 25, 26, 27, 28].map((id) => `board ${id}`),
    ...[31, 32, 33, 34, 35, 36, 37, 38].map((id) => `public ${id}`),
    'private 12',
    ...[8, 9, 10, 11, 14, 17, 18, 19, 70, 71].map((id) => `user ${id}`),
  ]);
  expect(await list('?search=PETROV')).toMatchObject({ data: [{ id: 10 }, { id: 11 }], nbPages: 1, nbResults: 2 });
  expect((await call('boards-for-training-share/101')).status).toBe(404);
});

test('it is kept as a message, between two people in a talk of their own', async () => {
  const message = expect.objectContaining({ userId: 7, content: '<p>Look</p>', courseId: 1 });
  const known = talks().length;
  expect([await share(21), await share(11), await share(11)]).toEqual(Array(3).fill([204, '']));
  expect(messagesIn(21)).toEqual([message]);
  expect(talks().slice(known)).toMatchObject([{ kind: 'direct', members: [7, 11] }]);
  expect(talks().at(-1)?.messages).toEqual([message, message]);
  expect(await list()).toMatchObject({ nbResults: 27 });
});

test('nobody writes to talks of others, to nobody, or of a course that is not offered', async () => {
  expect([await share(13), await share(7), await share(99), await share(21, 101)]).toEqual(
    Array(4).fill([404, undefined]),
  );
  expect(messagesIn(13)).toEqual([]);
});

test('without a community there is nowhere to share', async () => {
  const settings = platform.state.data.companies[0]?.settings.communication;
  Object.assign(settings ?? {}, { communityboard: false });
  expect([(await call('boards-for-training-share/1')).status, (await share(21))[0]]).toEqual([403, 403]);
});
