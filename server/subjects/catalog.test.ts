import { companyValue, signInLearner } from '../asApp';
import { type RunningPlatform, startPlatform } from '../startPlatform';
import { steer } from '../steer';

let platform: RunningPlatform;
let bearer: string;

const call = (path: string, authorization = bearer, method = 'GET') =>
  fetch(`${platform.url}/api-mobile/catalog${path}`, {
    method,
    headers: { Authorization: authorization, 'X-Subdomain': companyValue('acme') },
  });
const read = async (query: string) => (await call(`/trainings?${query}`)).json();
const favorites = async () => {
  const { data }: { data: { id: number; favorite: boolean }[] } = await read('limit=40');
  return data.filter(({ favorite }) => favorite).map(({ id }) => id);
};

beforeAll(async () => {
  platform = await startPlatform();
  const signedIn = await signInLearner(`${platform.url}/mw`, 'acme');
  const headers = { Authorization: signedIn.bearer, 'X-Subdomain': companyValue('acme') };
  const answer = await fetch(`${platform.url}/api-mobile/login`, { method: 'POST', headers });
  bearer = `Bearer ${(await answer.json()).accessToken}`;
});
afterAll(() => platform.close());

test('courses come in pages, as many as are asked for', async () => {
  expect(await read('page=3&limit=15')).toMatchObject({ data: Array(10).fill({}), page: 3, nbPages: 3, nbResults: 40 });
  expect(await read('search=SAFETY')).toMatchObject({ data: Array(3).fill({}), page: 1, nbPages: 1, nbResults: 3 });
  expect((await call('/trainings?page=0')).status).toBe(400);
});

test('a favourite can be removed twice, and of all pictures only one is missing', async () => {
  expect(await favorites()).toEqual([12, 13]);
  for (const _ of [1, 2]) {
    const answer = await call('/remove-favorite-training/12', bearer, 'DELETE');
    expect([answer.status, await answer.json()]).toEqual([200, {}]);
  }
  expect(await favorites()).toEqual([13]);

  const { data }: { data: { image: string | null }[] } = await read('limit=40');
  const pictures = new Set(data.flatMap(({ image }) => (image ? [new URL(image).pathname] : [])));
  const found = await Promise.all([...pictures].map((path) => fetch(platform.url + path)));
  expect(found.filter(({ ok }) => !ok).map(({ url }) => new URL(url).pathname)).toEqual([
    '/pictures/acme/course-missing.png',
  ]);
});

test('the catalogue is open to users of companies that have one', async () => {
  expect((await call('/trainings', 'Bearer unknown')).status).toBe(401);
  await steer(platform.url).changeSetting({ company: 'acme', section: 'catalog', key: 'activated', value: false });
  expect((await call('/trainings')).status).toBe(403);
  expect((await call('/remove-favorite-training/12', bearer, 'DELETE')).status).toBe(403);
});
