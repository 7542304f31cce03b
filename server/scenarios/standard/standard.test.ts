import { once } from 'node:events';
import { get } from 'node:http';
import { preparePlatform } from '../../preparePlatform';
import { standard } from '.';

const { platform } = preparePlatform();

/** Browsers find the hosts of companies by themselves. */
async function open(path: string): Promise<number | undefined> {
  const request = get(platform.url + path, { headers: { Host: `acme.localhost:${platform.port}` } });
  const [response] = await once(request, 'response');
  response.resume();
  return response.statusCode;
}

/** A picture that is gone, a file behind a temporary link, and the tools, which take forms. */
const ELSEWHERE = /course-missing|^\/(?:box|tool|training)\//;

test('whatever the demo data lead to on this platform is there', async () => {
  const addresses = JSON.stringify(standard()).matchAll(/"(\/[\w./-]+)\\?"/g);
  const paths = new Set(Array.from(addresses, ([, path = '']) => path).filter((path) => !ELSEWHERE.test(path)));
  const statuses = await Promise.all(Array.from(paths, async (path) => [path, await open(path)]));
  expect(paths).toContain('/trainings/subscriptions/57');
  expect(statuses.filter(([, status]) => status !== 200)).toEqual([]);
});

test('every step that is read has something to say', () => {
  const steps = standard().companies.flatMap(({ courses }) =>
    courses.flatMap(({ modules }) => modules.flatMap((module) => module.steps)),
  );
  const isBare = ({ kind, text, content }: (typeof steps)[number]) =>
    (kind === 'text' && !text) || (['document', 'iframe'].includes(kind) && !content);
  expect(steps.filter(isBare).map(({ title }) => title)).toEqual([]);
});
