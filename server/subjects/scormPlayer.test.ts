import { callAsApp, signInLearner } from '../asApp';
import type { Visit } from '../pages/packagePlayer';
import { type RunningPlatform, startPlatform } from '../startPlatform';

const RETURN_LINK = 'tarvion://tarvion/Scorm/mobile?trainingId=171&stepId=1711';

let platform: RunningPlatform;
let bearer: string;

beforeAll(async () => {
  platform = await startPlatform();
  ({ bearer } = await signInLearner(`${platform.url}/mw`, 'acme'));
});
afterAll(() => platform.close());

function open(path = '171/1711', token = bearer.replace('Bearer ', ''), deepLinkRedirectUri = RETURN_LINK) {
  const query = new URLSearchParams({ token, deepLinkRedirectUri });
  return fetch(`${platform.url}/Mobile/scorm/${path}?${query}`);
}

async function openVisit(): Promise<Visit> {
  const page = await (await open()).text();
  return JSON.parse(/id="visit">(.*?)<\/script>/.exec(page)?.[1] ?? '');
}

test('the player opens for learners of the course alone, and leads back to the app alone', async () => {
  const answers = [open(), open('171/1711', 'x'), open('171/1811'), open('181/1711'), open('171/1713')];
  expect((await Promise.all(answers)).map(({ status }) => status)).toEqual([200, 401, 404, 404, 404]);
  expect((await open('171/1711', undefined, 'javascript:alert(1)')).status).toBe(400);
});

test('a package has a place of its own, which knows neither the token nor other files', async () => {
  const { packageUrl } = await openVisit();
  const read = (path: string) => fetch(new URL(path, packageUrl));
  const player = await read('index.html');
  expect(player.headers.get('Content-Security-Policy')).toContain(`frame-ancestors 'self' http://localhost:`);
  const start = await (await read('offlineConfig.js')).text();
  expect(start).toContain(`${new URL('1711/index.html', packageUrl).pathname}"`);
  expect(start).not.toContain(bearer.replace('Bearer ', ''));

  const paths = ['1711/index.html', '1712/index.html', '1711/..%2F..%2Farchives.ts', '../x/index.html'];
  expect((await Promise.all(paths.map(read))).map(({ status }) => status)).toEqual([200, 404, 404, 404]);
});

test('what a package has left is there at its next visit, until it starts again', async () => {
  const { savingPath } = await openVisit();
  const save = (report: object) => fetch(platform.url + savingPath, { method: 'POST', body: JSON.stringify(report) });
  const findValues = async () => {
    const answer = await callAsApp(`${platform.url}/mw/scormdatas/getFromIdstep/1711`, 'acme', bearer);
    return (await answer.json()).data;
  };
  await save({ values: { 'cmi.core.lesson_location': '2', other: 'x' } });
  expect(await findValues()).toEqual([{ name: 'cmi.core.lesson_location', value: '2' }]);
  await save({ isRestarted: true });
  expect(await findValues()).toEqual([]);
});
