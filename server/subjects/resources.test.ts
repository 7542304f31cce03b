import { companyValue, signInToApis } from '../asApp';
import { fromToday } from '../dates';
import { preparePlatform } from '../preparePlatform';

const { platform, control } = preparePlatform();
let token: string;

const call = (path: string, body?: object, headers: object = { Authorization: `Bearer ${token}` }) =>
  fetch(`${platform.url}/api-mobile/resources${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'X-Subdomain': companyValue('acme'), ...headers },
    body: body && JSON.stringify(body),
  });
const read = async (path: string) => (await call(path)).json();
/** By the clocks of this machine, as the platform counts. */
const [THREE_DAYS_AGO] = fromToday(-3, '00:00:00').split(' ');

beforeEach(async () => {
  ({ mobileToken: token } = await signInToApis(platform.url));
});

test.each([
  ['/0', [6, 14], 48],
  ['/0?page=3', [0, 8], 48],
  ['/1', [3, 2], 5],
  ['/0?search=fire', [1, 1], 2],
  ['/1?type[0]=video&type[1]=document', [0, 2], 2],
  [`/0?createdAt[startDate]=${THREE_DAYS_AGO}&createdAt[endDate]=${THREE_DAYS_AGO}`, [0, 1], 1],
])('%s has %j folders and files of %i', async (path, counts, nbResults) => {
  const page = await read(path);
  const folders = page.data.filter(({ type }: { type: string }) => type === 'folder');
  expect([folders.length, page.data.length - folders.length]).toEqual(counts);
  expect(page).toMatchObject({ nbResults, limitExceeded: false });
});

test('what was viewed last is in front', async () => {
  const viewed = async () => (await read('/recently-viewed')).map(({ id }: { id: number }) => id);
  expect(await viewed()).toEqual([5, 3]);
  await call('/add/data/3', { name: 'view', provider: 'Mobile App' });
  expect(await viewed()).toEqual([3, 5]);
});

test('a file is handed to whoever has a token in the address', async () => {
  const download = (path: string) => call(`/download/${path}`, undefined, { 'X-Subdomain': '' });
  const plan = await download(`1?bearer=${token}`);
  expect(plan.headers.get('Content-Disposition')).toBe(`attachment; filename*=UTF-8''Evacuation%20plan.pdf`);
  expect(
    Buffer.from(await plan.arrayBuffer())
      .subarray(0, 4)
      .toString(),
  ).toBe('%PDF');

  const refused = ['1?bearer=other', `4?bearer=${token}`, `5?bearer=${token}`];
  expect(await Promise.all(refused.map(async (path) => (await download(path)).status))).toEqual([401, 404, 404]);
});

test('there is no other resource, no other question, and no library without its switch', async () => {
  const statuses = () =>
    Promise.all(['/99', '/content/99', '/0?sort=asc', '/0'].map(async (path) => (await call(path)).status));
  expect(await statuses()).toEqual([404, 404, 400, 200]);
  await control.changeSetting({
    company: 'acme',
    section: 'catalog',
    key: 'activated_resourcelibrary',
    value: false,
  });
  expect(await statuses()).toEqual([403, 403, 400, 403]);
});
