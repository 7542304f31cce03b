import { preparePlatform } from '../preparePlatform';

const { platform, control } = preparePlatform();
let page: string;

beforeAll(() => {
  page = `${platform.url}/demo/headers`;
});
afterEach(() => jest.restoreAllMocks());

const announce = (url: string, headers = {}, Origin = platform.url) =>
  fetch(`${platform.url}/frame`, { method: 'POST', headers: { Origin }, body: JSON.stringify({ url, headers }) });

async function getTicketed(url: string, headers = {}): Promise<string> {
  const answer = await announce(url, headers);
  return (await answer.json()).url;
}

const load = async (url: string) => (await fetch(url)).text();

test('a ticket brings its headers to one load, which is asked for under its plain address', async () => {
  const headers = {
    'User-Agent': 'Phone',
    referer: 'web',
    Referer: 'mobile',
    Cookie: 'a=1',
    Host: 'x',
    'X-Extra': '<b>',
  };
  const ticketed = await getTicketed(`${page}?page=2#end`, headers);
  expect(ticketed).toMatch(/\?page=2&frame-ticket=\w{64}#end$/);

  const content = await load(ticketed);
  for (const row of ['user-agent</th><td>Phone<', 'referer</th><td>mobile<', 'x-extra</th><td>&lt;b>']) {
    expect(content).toContain(row);
  }
  expect(content).not.toMatch(/cookie|<td>x</);
  expect(await load(ticketed)).not.toContain('x-extra');

  const [, first] = await control.requests();
  expect(first).toMatchObject({ path: '/demo/headers?page=2', headers: { 'x-extra': '<b>' } });
});

test('a ticket is good for its own address, and for half a minute', async () => {
  const ticketed = await getTicketed(page, { 'X-Extra': '1' });
  expect(await load(ticketed.replace('?', '?page=2&'))).not.toContain('x-extra');

  const late = await getTicketed(page, { 'X-Extra': '1' });
  const now = Date.now();
  jest.spyOn(Date, 'now').mockReturnValue(now + 30_001);
  expect(await load(late)).not.toContain('x-extra');
});

test('only the app announces loads, and only those of the platform', async () => {
  const { port } = platform;
  const cases: [string, string, number][] = [
    [page, platform.url, 200],
    [`http://acme.localhost:${port}/demo/headers`, platform.url, 200],
    // A page in a frame: of a company, and one that has no origin.
    [page, `http://acme.localhost:${port}`, 403],
    [page, 'null', 403],
    [`http://localhost:${port + 1}/`, platform.url, 400],
    [`http://notlocalhost:${port}/`, platform.url, 400],
    [`https://acme.localhost:${port}/`, platform.url, 400],
    ['javascript:alert(1)', platform.url, 400],
    ['', platform.url, 400],
  ];
  const answers = await Promise.all(cases.map(([url, origin]) => announce(url, {}, origin)));
  expect(answers.map(({ status }) => status)).toEqual(cases.map(([, , status]) => status));
});
