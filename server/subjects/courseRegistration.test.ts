import { callAsApp, companyValue, signInToApis } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform } = preparePlatform();
let bearer: string;
let mobileToken: string;

const call = (path: string, form?: Record<string, string>) =>
  callAsApp(`${platform.url}/mw${path}`, 'acme', bearer, form);
const read = async (path: string) => (await call(path)).json();
const readDetail = (id: number) => read(`/trainings/Marlune/getMarluneTrainingDetails/${id}`);
const register = async (choice: string) => {
  const answer = await call(`/trainings/Marlune/marluneSubscription/${choice}`);
  return [answer.status, answer.status === 200 ? await answer.json() : undefined];
};
const join = async (group: string, user = '7') =>
  (await call('/users/addUserToTraining/5', { 'sessiongroup[]': group, users: user })).status;

async function listMyCourses(): Promise<number[]> {
  const url = `${platform.url}/api-mobile/training/my-trainings?limit=2`;
  const { data } = await (await callAsApp(url, companyValue('acme'), `Bearer ${mobileToken}`)).json();
  return data.map(({ id }: { id: number }) => id);
}

beforeEach(async () => {
  ({ bearer, mobileToken } = await signInToApis(platform.url));
});

test.each([
  ['2?by=user', 'validated', [2, 101]],
  ['11?by=user', 'pending', [101, 102]],
  ['16?by=user&modulesession-161=1611', 'pending', [101, 102]],
  ['25?by=user', 'validated', [25, 101]],
  ['6?by=user&ts=602&modulesession-62=621&modulesession-63=631', 'validated', [6, 101]],
])('%s: the registration is %s, once', async (choice, registered, myCourses) => {
  const id = Number.parseInt(choice, 10);
  const { nbRegisteredValidated } = await readDetail(id);
  for (const _ of [1, 2]) {
    expect(await register(choice)).toEqual([200, {}]);
    expect(await readDetail(id)).toMatchObject({
      registered,
      nbRegisteredValidated: nbRegisteredValidated + (registered === 'validated' ? 1 : 0),
    });
    expect(await listMyCourses()).toEqual(myCourses);
  }
});

test.each([
  ['12?by=user', 'other courses have to be done before'],
  ['34?by=user', 'it has to be paid for'],
  ['24?by=user', 'nobody may'],
  ['6?by=user&modulesession-62=621', 'no period is chosen'],
  ['2?by=user&ts=602', 'it has no periods'],
  ['6?by=user&ts=602&modulesession-62=622', 'the session is full'],
  ['6?by=user&ts=602&modulesession-63=621', 'the session is of another module'],
])('nobody registers by %s: %s', async (choice) => {
  expect(await register(choice)).toEqual([409, undefined]);
  expect(await readDetail(Number.parseInt(choice, 10))).toMatchObject({ registered: null });
});

test('a chosen session and a chosen group have one seat less', async () => {
  await register('6?by=user&ts=601&modulesession-62=621&modulesession-63=631');
  const { modules } = await readDetail(6);
  expect(modules[1].sessions).toMatchObject([{ nbSessionsubscription: 5 }, { nbSessionsubscription: 8 }]);

  expect([await join('502'), await join('599'), await join('501', '8')]).toEqual([409, 409, 409]);
  expect((await readDetail(5)).registered).toBe(null);
  expect([await join('501'), await join('501')]).toEqual([200, 200]);
  expect(await readDetail(5)).toMatchObject({
    registered: 'validated',
    sessionGroups: [{ nbSessionGroupsubscription: 19 }, { nbSessionGroupsubscription: 12 }, {}],
  });
});
