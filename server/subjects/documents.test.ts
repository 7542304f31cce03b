import { signInToApis } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform } = preparePlatform();

test('the pages of a document are for learners who follow its course', async () => {
  const { bearer, mobileToken } = await signInToApis(platform.url);
  const token = bearer.replace('Bearer ', '');
  const open = async (step: number, key: string) =>
    (await fetch(`${platform.url}/Mobile/document/${step}?token=${key}&refresh=1`)).status;

  expect(await Promise.all([open(1811, token), open(1811, ''), open(1811, mobileToken), open(11, token)])).toEqual([
    200, 403, 403, 404,
  ]);
});

test('pages are looked at for those who have the key', async () => {
  const ask = async (key: string | undefined, url: string) =>
    (await fetch(`${platform.url}/api/iframely?api_key=${key}&url=${encodeURIComponent(url)}`)).status;
  const page = `${platform.url}/site/opinions`;
  expect(await ask('demo-embed-key', page)).toBe(200);
  expect(await ask('another', page)).toBe(403);
  expect(await ask('demo-embed-key', 'https://a.example')).toBe(404);
});
