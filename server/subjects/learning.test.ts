import { callAsApp, companyValue, signInToApis } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform, control } = preparePlatform();
let middleware: (path: string, form?: Record<string, string>) => Promise<Response>;
let mobile: (path: string) => Promise<Response>;

async function signIn() {
  const { bearer, mobileToken } = await signInToApis(platform.url);
  middleware = (path, form) => callAsApp(`${platform.url}/mw${path}`, 'acme', bearer, form);
  mobile = (path) =>
    callAsApp(`${platform.url}/api-mobile/training${path}`, companyValue('acme'), `Bearer ${mobileToken}`);
}

const readMobile = async (path: string) => (await mobile(path)).json();
const read = async (path: string) => (await middleware(path)).json();
const list = (query: string) => readMobile(`/my-trainings?${query}`);
const titlesOf = ({ data }: { data: { title: string }[] }) => data.map(({ title }) => title);
const readPaths = (query: string) => read(`/paths/getMyPathtrainings?${query}`);
const detail = (id: number) => read(`/trainings/Training/getTrainingViewDetails/${id}`);

const ONGOING = 'progress[onGoing]=true&progress[firstHalf]=true&progress[secondHalf]=true';

beforeEach(() => signIn());

test('the courses of a learner come by progress and in pages', async () => {
  const page = `${ONGOING}&sort=registrationDate&order=desc&limit=16`;
  expect(await list(`page=1&${page}`)).toMatchObject({ data: Array(16).fill({}), page: 1, nbPages: 3, nbResults: 41 });
  expect(await list(`page=4&${page}`)).toMatchObject({ data: [], page: 4, nbPages: 3, nbResults: 41 });
  expect(await list('progress[notStarted]=true')).toMatchObject({ nbResults: 9 });
  expect(await list('progress[finished]=true')).toMatchObject({ nbResults: 5 });
  expect(await list('progress[finished]=true&deadline[late]=true')).toMatchObject({ nbPages: 1, nbResults: 0 });
  expect((await mobile('/my-trainings?progress[begun]=true')).status).toBe(400);

  const { statistics } = await read(
    `/mobiles/getUserProfile?${['finished', 'finished_objective', 'timespent_real', 'timespent_eduduration']
      .map((type) => `objectiveTypes[]=${type}`)
      .join('&')}`,
  );
  expect(statistics).toMatchObject({ nbNotStartedTrainings: 9, nbOnGoingTrainings: 41, nbCompletedTrainings: 5 });
});

test.each([
  ['deadline[late]=true', ['Travel rules']],
  ['deadline[soonToBeLate]=true', ['First aid', 'Fire safety']],
  [
    'deadline[soonToBeLate]=true&deadline[late]=true&sort=name&order=desc',
    ['Travel rules', 'First aid', 'Fire safety'],
  ],
  ['search=SOLDERING&sort=registrationDate&order=asc', ['Soldering, second part', 'Soldering']],
  ['trainingPath=12&trainingType=elearning', ['First aid', 'Hygiene']],
  ['trainingCategories[0]=12&trainingCategories[1]=99', ['Fire safety']],
  ['trainingIds[0]=101&trainingIds[1]=103', ['First aid', 'Travel rules']],
])('the courses of %s', async (query, titles) => {
  expect(titlesOf(await list(query))).toEqual(titles);
});

test('where a learner stands follows from the steps, one after the other', async () => {
  const stand = async () => {
    const { trainingsubscription, modules, unfinishedItem } = await detail(101);
    const steps = modules[0].steps.map((step: Record<string, unknown>) => [step.title, step.userState, step.blocked]);
    return { progress: trainingsubscription.progress, steps, next: unfinishedItem };
  };
  const others = [
    ['Report', 'pending', false],
    ['Burns', 'success', false],
    ['Wounds', 'success', false],
  ];
  expect(await stand()).toEqual({
    progress: 40,
    steps: [...others, ['Certificate', 'notstarted', true], ['Bandages', 'notstarted', false]],
    next: { type: 'step', id: 1014, isPendingExam: false },
  });

  const done = { state: 'success', date: '2026-03-05 14:07:00' };
  await middleware('/userstepstates/UniqueUSS/1014', done);
  expect(await stand()).toMatchObject({
    progress: 60,
    steps: [...others, ['Certificate', 'notstarted', false], ['Bandages', 'success', false]],
  });
  expect(await read('/trainings/getTrainingNextElement/101')).toEqual({
    type: 'step',
    idElem: 1015,
    elemTitle: 'Certificate',
    elemType: 'document',
    moduleTitle: 'Basics',
  });

  await middleware('/userstepstates/UniqueUSS/1015', done);
  expect(await stand()).toMatchObject({ progress: 80, next: { id: 1013, isPendingExam: true } });
  expect(await read('/trainingsubscriptions/checkIfEndedTrainingV5/101?noLimit=true')).toEqual({ done: false });
});

test('a classroom module stands in place of its steps, and nothing comes after the last element', async () => {
  await middleware('/userstepstates/UniqueUSS/1023', { state: 'success', date: '2026-03-05 14:07:00' });
  expect(await read('/trainings/getTrainingNextElement/102')).toMatchObject({ type: 'sessions', idElem: 1022 });
  expect(await (await middleware('/trainings/getTrainingNextElement/107')).text()).toBe('');
});

test('a course that is finished has results, and within a path another one comes next', async () => {
  expect(await read('/trainings/mobile/getTrainingSubscriptionResults/107')).toMatchObject({
    results: { totalTime: 3725, progress: 100, score: 75.5, lastConnexion: null },
    ranking: { rankingType: 'steps_score', ranking: [{}, { belongsToGroup: true, displayAverageTime: 3725 }, {}] },
    nbSkills: 2,
  });
  const end = await read('/trainingsubscriptions/checkIfEndedTrainingV5/107?noLimit=true');
  expect(end).toMatchObject({ done: true, pathDetails: { pathTitle: 'Safety' }, nextTraining: 101 });
  expect(end.trainingDetails).toBeUndefined();
  expect((await fetch(`${platform.url}/pictures/certificates/${end.certificate.iconName}`)).status).toBe(200);
  expect(await read('/trainingsubscriptions/checkIfEndedTrainingV5/147')).toMatchObject({ trainingDetails: {} });
});

test.each([
  ['progress=ongoing&page=1&limit=20&order=desc', ['12'], 1],
  ['progress=ongoing&page=2&limit=20&order=desc', [], 1],
  ['progress=notstarted&page=1&limit=20&search=safety&order=desc', [], 0],
  ['progress=ongoing&page=1&limit=20&order=desc&deadline=soon-to-be-late.late', ['12'], 1],
  ['page=1&limit=20&sort=name&order=incr', ['7', '12'], 2],
  ['page=1&limit=1&pathId=7', ['7'], 1],
  ['page=1&limit=1&pathId=8', [], 0],
  ['page=1&limit=5&orderByProgress=true', ['12', '7'], 2],
])('the learning paths of %s', async (query, ids, count) => {
  const { pathtrainings, ...answer } = await readPaths(query);
  expect(answer).toEqual({ nbPage: 1, nbResult: count, pathtrainingsIds: ids });
  expect(Object.keys(pathtrainings)).toEqual([...ids].sort((a, b) => Number(a) - Number(b)));
  expect(Array.isArray(pathtrainings)).toBe(ids.length === 0);
});

test('all that the text of a course names is there', async () => {
  const { training } = await detail(101);
  const addresses = [...training.trainingDescription.matchAll(/(?:src|href)="([^"]*)"/g)].map(([, address]) => address);
  expect(addresses).toHaveLength(4);
  for (const address of addresses) {
    const { pathname } = new URL(address);
    expect([address, (await fetch(platform.url + pathname)).status]).toEqual([
      `http://acme.localhost:${platform.port}${pathname}`,
      200,
    ]);
  }
});

test('only who follows a course learns of it', async () => {
  const paths = [
    '/trainings/Training/getTrainingViewDetails/1',
    '/trainings/getTrainingNextElement/1',
    '/trainings/mobile/getTrainingSubscriptionResults/999',
    '/trainingsubscriptions/checkIfEndedTrainingV5/1',
  ];
  for (const path of paths) expect([path, (await middleware(path)).status]).toEqual([path, 404]);
  expect((await mobile('/999/recommendations?max=3')).status).toBe(404);
  expect(await readMobile('/101/recommendations?max=2')).toMatchObject([
    { id: 2, title: 'Fire safety at work', type: 'elearning' },
    { id: 5, title: 'First aid', type: 'physical' },
  ]);

  for (const path of [...paths, '/paths/getMyPathtrainings?page=1&limit=20']) {
    expect([path, (await callAsApp(`${platform.url}/mw${path}`, 'acme', 'Bearer unknown')).status]).toEqual([
      path,
      401,
    ]);
  }
});

test('a learner can have thousands of courses', async () => {
  await control.reset('large');
  await signIn();
  expect(await list(`page=1&${ONGOING}&limit=16`)).toMatchObject({ nbPages: 125, nbResults: 2000 });
  expect(await readPaths('progress=ongoing&page=3&limit=20&order=desc')).toMatchObject({ nbPage: 3, nbResult: 45 });
});
