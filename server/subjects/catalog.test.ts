import dayjs from 'dayjs';
import { companyValue, signInToApis } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform, control } = preparePlatform();
let bearer: string;

const call = (path: string, authorization = bearer, method = 'GET', body?: object) =>
  fetch(`${platform.url}/api-mobile${path}`, {
    method,
    headers: { Authorization: authorization, 'X-Subdomain': companyValue('acme') },
    body: body && JSON.stringify(body),
  });
const answerTo = async (path: string) => (await call(path)).json();
const read = (query: string) => answerTo(`/catalog/trainings?${query}`);
const idsOf = async (path: string): Promise<number[]> =>
  (await answerTo(path)).data.map(({ id }: { id: number }) => id);
const favorites = async () => {
  const { data }: { data: { id: number; favorite: boolean }[] } = await read('limit=40');
  return data.filter(({ favorite }) => favorite).map(({ id }) => id);
};

const dayIn = (days: number): string => dayjs().add(days, 'day').format('YYYY-MM-DD');
const upTo = (last: number): number[] => Array.from({ length: last }, (_, index) => index + 1);
const changeSetting = (key: string, value: unknown, section = 'catalog') =>
  control.changeSetting({ company: 'acme', section, key, value });

const signIn = async () => {
  bearer = `Bearer ${(await signInToApis(platform.url)).mobileToken}`;
};

beforeEach(signIn);

test('courses come in pages, as many as are asked for', async () => {
  expect(await read('page=3&limit=15')).toMatchObject({ data: Array(10).fill({}), page: 3, nbPages: 3, nbResults: 40 });
  expect(await read('search=SAFETY')).toMatchObject({ data: Array(3).fill({}), page: 1, nbPages: 1, nbResults: 3 });
  expect((await call('/catalog/trainings?page=0')).status).toBe(400);
});

test.each([
  ['keywords[0]=12', [2, 18, 27]],
  ['keywords[0]=12&keywords[1]=40', [2, 14, 17, 18, 25, 27]],
  ['keywords[0]=12&certifying=true', [18]],
  ['certifying=true', [5, 18]],
  ['skills[0]=3&skills[1]=99', [19, 23, 33]],
  ['groups[0]=1', [5, 16, 37]],
  ['groups[0]=2', []],
  ['languages[0]=2', [16, 21, 22]],
  ['locations[0]=Porto', [3, 5, 10]],
  ['locations[0]=Porto&languages[0]=2', []],
  ['locations[0]=Porto&trainingTypes[0]=physical&search=first%20aid', [5]],
  ['trainingTypes[0]=physical_remote&trainingTypes[1]=blended&limit=4', [6, 9, 12, 15]],
  [`sessionDateRange[startDate]=${dayIn(7)}&sessionDateRange[endDate]=${dayIn(7)}`, [3, 5, 10, 16, 21, 22]],
  [`sessionDateRange[startDate]=${dayIn(8)}&sessionDateRange[endDate]=${dayIn(13)}`, []],
  [`sessionDateRange[startDate]=${dayIn(8)}`, [6]],
  [`sessionDateRange[startDate]=${dayIn(0)}&sessionDateRange[endDate]=${dayIn(6)}`, []],
  ['catalogTrainingCategories[category]=1&catalogTrainingCategories[subCategory]=all', [2, 5, 16, 18, 27, 37]],
  ['catalogTrainingCategories[category]=1&catalogTrainingCategories[subCategory]=12', [2, 18, 27]],
  ['notRegisteredTo=true&limit=3', [2, 3, 5]],
  ['priceRange[min]=0&priceRange[max]=200&limit=2', [1, 2]],
  ['priceRange[min]=10&priceRange[max]=200', [34]],
  ['sort=creationDate&order=asc&limit=2', [40, 39]],
  ['sort=name&order=asc&limit=3', [37, 20, 10]],
  ['sort=name&order=desc&search=welding', [22, 21]],
])('of the catalogue, %s finds the courses %j', async (query, ids) => {
  expect(await idsOf(`/catalog/trainings?${query}`)).toEqual(ids);
});

test.each(['keyword[0]=12', 'keywords=12', 'keywords[0]=Safety', 'sort=price', 'sessionDateRange[startDate]=soon'])(
  'nobody filters by %s',
  async (query) => {
    for (const list of ['/catalog/trainings', '/catalog/new']) {
      expect([list, (await call(`${list}?${query}`)).status]).toEqual([list, 400]);
    }
  },
);

test.each([
  ['/catalog/recommended', [2, 12, 35], 'activated_recommended_trainings'],
  ['/catalog/favorites', [12, 13], 'activated_favorites'],
  ['/catalog/new', upTo(20), 'activated_recents'],
  ['/catalog/groups', [5, 16, 37], 'activated_followed_by_my_group'],
  ['/user/recommendations', [8, 14, 28, 39], 'activated_course_recommendations', 'aifeature'],
])('%s has the courses %j, if the company wants the list', async (path, ids, setting, section = 'catalog') => {
  expect(await idsOf(`${path}?limit=40`)).toEqual(ids);
  expect(await idsOf(`${path}?sort=creationDate&order=asc&limit=1`)).toEqual(ids.slice(-1));
  await changeSetting(setting, false, section);
  expect(await answerTo(path)).toMatchObject({ data: [], nbPages: 1, nbResults: 0 });
});

test.each([
  ['chronological', 'sort=creationDate&order=desc'],
  ['', 'sort=creationDate&order=desc'],
  ['alphabetical', 'sort=name&order=asc'],
])('in the order "%s" of the company, no course is missing or comes twice', async (order, sort) => {
  await changeSetting('activated_list_order', order);
  const pages = ['page=1', `page=2&${sort}`, `page=3&${sort}`].map((query) => idsOf(`/catalog/trainings?${query}`));
  const ids = (await Promise.all(pages)).flat();
  expect(ids).toEqual(await idsOf(`/catalog/trainings?limit=40&${sort}`));
  expect(ids.toSorted((a, b) => a - b)).toEqual(upTo(40));
});

test('the options name what there is to filter by, and count what is offered', async () => {
  const options = await answerTo('/catalog/filter-options');
  expect(options).toMatchObject({
    showCertificateCheckbox: true,
    keywords: [
      { value: 12, label: 'Safety' },
      { value: 40, label: 'Writing' },
    ],
    locations: [
      { value: 'Porto', label: 'Porto' },
      { value: 'Lyon', label: 'Lyon' },
    ],
    groups: Array(12).fill({}),
  });
  const [health] = options.availableCategories;
  expect(health).toMatchObject({
    category: { id: 1, name: 'Health' },
    subCategories: [{ countTrainings: 3 }, { category: { name: 'Preventing accidents' }, countTrainings: 3 }],
  });
  expect((await fetch(platform.url + new URL(health.category.logoUrl).pathname)).status).toBe(200);
});

test('a favourite can be added and removed twice', async () => {
  const twice = async (path: string, method: string) => {
    for (const _ of [1, 2]) {
      const answer = await call(`/catalog/${path}`, bearer, method);
      expect([answer.status, await answer.json()]).toEqual([200, {}]);
    }
  };
  await twice('add-favorite-training/1', 'POST');
  expect(await favorites()).toEqual([1, 12, 13]);
  await twice('remove-favorite-training/12', 'DELETE');
  expect(await favorites()).toEqual([1, 13]);
  // The learner follows this one, and the catalogue does not have it.
  expect((await call('/catalog/add-favorite-training/101', bearer, 'POST')).status).toBe(404);
});

test('of all pictures only one is missing', async () => {
  const { data }: { data: { image: string | null }[] } = await read('limit=40');
  const pictures = new Set(data.flatMap(({ image }) => (image ? [new URL(image).pathname] : [])));
  const found = await Promise.all([...pictures].map((path) => fetch(platform.url + path)));
  expect(found.filter(({ ok }) => !ok).map(({ url }) => new URL(url).pathname)).toEqual([
    '/pictures/acme/course-missing.png',
  ]);
});

test('a course suits whoever has learnt about the same', async () => {
  expect(await answerTo('/training/2/recommended')).toEqual({
    trainingId: 2,
    recommended: true,
    reasons: [
      { trainingId: 102, trainingTitle: 'Fire safety', reason: 'started' },
      { trainingId: 107, trainingTitle: 'Hygiene', reason: 'finished' },
    ],
  });
  expect(await answerTo('/training/28/recommended')).toMatchObject({ recommended: true, reasons: Array(3).fill({}) });
  expect((await call('/training/999/recommended')).status).toBe(404);
  expect(await answerTo('/training/2/recommendations?max=2')).toMatchObject([
    { id: 5, image: expect.stringMatching(/^http.+png$/) },
    { id: 16 },
  ]);
});

test('a course goes by mail to colleagues, and to nobody when one of them is unknown', async () => {
  const colleagues: { value: number; label: string }[] = await answerTo('/users/recipients');
  expect(colleagues).toEqual([
    { value: 8, label: 'Noah Lindqvist' },
    { value: 9, label: 'Sara Okafor' },
    { value: 10, label: 'Dina Petrov' },
    { value: 11, label: 'Dina Petrov' },
    { value: 14, label: 'Uma Keller' },
    { value: 17, label: 'Rosa Lind' },
    { value: 18, label: 'Ada Kim' },
    { value: 19, label: 'Milo Janssen' },
    { value: 70, label: 'Ida Brandt' },
    { value: 71, label: 'Theo Hahn' },
  ]);
  const share = (recipients: number[], trainingId = 2) =>
    call('/training/catalog/share-training-by-email', bearer, 'POST', {
      subject: 'For you',
      content: 'Have a look',
      trainingId,
      recipients,
    });
  expect([(await share([8, 99])).status, (await share([8], 101)).status]).toEqual([400, 404]);
  expect(await control.mails()).toEqual([]);

  const answer = await share([10, 8]);
  expect([answer.status, await answer.text()]).toEqual([204, '']);
  const link = `http://acme.localhost:${platform.port}/catalog/training/2`;
  const mail = { company: 'acme', subject: 'For you', text: 'Have a look', link };
  expect(await control.mails()).toEqual([
    { ...mail, to: 'noah.lindqvist@post.example' },
    { ...mail, to: 'dina.petrov@post.example' },
  ]);
});

test('other providers are named where the company has their catalogues', async () => {
  const url = `http://acme.localhost:${platform.port}/site/more-courses`;
  expect(await answerTo('/catalog/get-external-content')).toEqual({ udemy: { url }, edFlex: { url } });
  await changeSetting('activated', false, 'udemy');
  expect(await answerTo('/catalog/get-external-content')).toEqual({ edFlex: { url } });
});

test('the catalogue is open to users of companies that have one', async () => {
  const calls = [
    ['GET', '/catalog/trainings'],
    ['GET', '/user/recommendations'],
    ['GET', '/catalog/filter-options'],
    ['GET', '/catalog/get-external-content'],
    ['POST', '/catalog/add-favorite-training/1'],
    ['DELETE', '/catalog/remove-favorite-training/12'],
  ] as const;
  const statuses = (authorization?: string) =>
    Promise.all(calls.map(async ([method, path]) => (await call(path, authorization, method)).status));
  expect(await statuses('Bearer unknown')).toEqual(calls.map(() => 401));
  for (const key of ['activated', 'activated_catalog']) {
    await changeSetting(key, false);
    expect(await statuses()).toEqual(calls.map(() => 403));
    await changeSetting(key, true);
  }
});

test('a catalogue can offer thousands of courses', async () => {
  await control.reset('large');
  await signIn();
  expect(await read('page=134')).toMatchObject({ data: Array(5).fill({}), nbPages: 134, nbResults: 2000 });
});
