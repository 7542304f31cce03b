import { callAsApp, companyValue, signInToApis } from '../asApp';
import { preparePlatform } from '../preparePlatform';
import { packageIdOf } from './packages';

const HANDS = 1711;

const { platform } = preparePlatform();

async function askFor(company: string, id: number): Promise<Response> {
  const { mobileToken } = await signInToApis(platform.url, company);
  const address = `${platform.url}/api-mobile/training/scorm/download-url/${id}`;
  return callAsApp(address, companyValue(company), `Bearer ${mobileToken}`);
}

test('whoever follows the course gets an address of the archive, another one each time', async () => {
  const addresses = await Promise.all([1, 2].map(async () => (await askFor('acme', packageIdOf(HANDS))).json()));
  const [path, other] = addresses.map((address) => new URL(address).pathname);
  expect(path).not.toBe(other);
  const archive = await fetch(platform.url + path);
  expect((await archive.text()).slice(0, 2)).toBe('PK');
});

test.each([
  ['meadow', packageIdOf(HANDS)],
  ['acme', HANDS],
  ['acme', packageIdOf(1713)],
])('at %s nobody gets a package by the id %i', async (company, id) => {
  expect((await askFor(company, id)).status).toBe(404);
});
