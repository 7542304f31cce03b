import { callAsApp, signInLearner } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform, control } = preparePlatform();
let call: (path: string, form?: Record<string, string>) => Promise<Response>;

const read = async (path: string) => (await call(path)).json();
const readDetail = (id: number) => read(`/trainings/Marlune/getMarluneTrainingDetails/${id}`);
const statusOf = async (path: string) => (await call(path)).status;

beforeEach(async () => {
  const { bearer } = await signInLearner(`${platform.url}/mw`, 'acme');
  call = (path, form) => callAsApp(`${platform.url}/mw${path}`, 'acme', bearer, form);
});

test('a course tells what it teaches, and what it names is there', async () => {
  const { training, presentationFiles, ...detail } = await readDetail(18);
  expect(training).toMatchObject({
    trainingTitle: 'Safety on the building site',
    eduduration: 300,
    deadlineType: 'relative',
    deadlineRelativeDuration: 2,
    deadlineRelativeDurationType: 'week',
    languageTraduce: 'English',
    translations: [{ traduce: 'French' }],
    trainingPrice: null,
    trainingRegistration: true,
    canDownloadTrainingProgram: true,
  });
  expect(detail).toMatchObject({
    nbRegisteredValidated: 25,
    certificat: 'medal.svg',
    registered: null,
    keywords: [{ id: 12, name: 'Safety' }],
    modules: [{ moduleModuletype: 'online', steps: { text: 2, video: 1 } }],
    prerequisitesDone: { areDone: true, details: [] },
    canWriteReview: false,
    userReview: null,
  });
  const addresses = JSON.stringify([training, presentationFiles]).match(/http:[^"\\]+/g) ?? [];
  expect(addresses).toHaveLength(9);
  for (const address of addresses) {
    const { status } = await fetch(address.replace(/^http:\/\/[^/]+/, platform.url));
    expect([address, status]).toEqual([address, 200]);
  }
});

test('the programme opens by its own token only', async () => {
  const { token, iddocument } = await read('/documents/getTrainingProgram/18?type=trainingProgram');
  const { url } = await read(`/documents/downloadDocument/${iddocument}?token=${encodeURIComponent(token)}`);
  expect(url).toBe(`http://acme.localhost:${platform.port}/demo/site-programme.pdf`);
  expect(await statusOf(`/documents/downloadDocument/${iddocument}?token=${token}x`)).toBe(404);
  expect(await statusOf(`/documents/downloadDocument/1?token=${token}`)).toBe(404);
  expect(await statusOf('/documents/getTrainingProgram/2?type=trainingProgram')).toBe(404);
});

test('where a course asks for others, it tells which of them are done and which can be seen', async () => {
  const { prerequisitesDone } = await readDetail(12);
  expect(prerequisitesDone).toMatchObject({
    areDone: false,
    details: [
      { trainingId: 145, isDone: true, isAccessible: true },
      { trainingId: 28, isDone: false, isAccessible: true },
      { trainingId: 201, isDone: false, isAccessible: false },
    ],
  });
});

test('classroom sessions stand at their modules, in the list of the next ones and in groups', async () => {
  const { training, modules } = await readDetail(6);
  const full = { sessionId: 622, sessionSeats: 8, nbSessionsubscription: 8 };
  expect(training.registertype).toBe('session');
  expect(modules).toMatchObject([
    { moduleId: 61, moduleModuletype: 'online', sessions: [] },
    {
      moduleId: 62,
      moduleModuletype: 'physical',
      modulePhysicalType: 'physical',
      sessions: [{ sessionId: 621 }, full],
    },
    { moduleId: 63, modulePhysicalType: 'remote', sessions: [{ sessionId: 631, sessionLanguage: 'English' }] },
  ]);
  expect(await read('/trainingsessions/getTrainingSessions/6')).toMatchObject([{ id: 601 }, { id: 602 }]);
  expect(await read('/sessions/TrainingBoard/getAllSessionFromTraining/6')).toMatchObject({
    upComingSession: [{ moduleId: 62 }, { moduleId: 62, subscribers: Array(8).fill({}) }, { moduleId: 63 }],
  });
  expect((await readDetail(5)).sessionGroups).toMatchObject([
    { sessionGroupId: 501, sessionGroupSeats: 20, nbSessionGroupsubscription: 18, sessions: [{ sessionId: 511 }] },
    { sessionGroupId: 502, sessionGroupSeats: 12, nbSessionGroupsubscription: 12, sessions: [{ sessionId: 512 }] },
    { sessionGroupId: 503, sessions: [] },
  ]);
});

test('a course has a page for whoever follows it, and for all while the catalogue offers it', async () => {
  const statuses = () =>
    Promise.all([2, 107, 201, 999].map((id) => statusOf(`/trainings/Marlune/getMarluneTrainingDetails/${id}`)));
  expect(await statuses()).toEqual([200, 200, 404, 404]);
  expect(await readDetail(107)).toMatchObject({ registered: 'validated', canWriteReview: true });
  expect(await readDetail(144)).toMatchObject({ registered: 'validated', blocked: true });
  const setting = { company: 'acme', section: 'catalog', key: 'activated_catalog', value: false };
  await control.changeSetting(setting);
  expect(await statuses()).toEqual([404, 200, 404, 404]);
});
