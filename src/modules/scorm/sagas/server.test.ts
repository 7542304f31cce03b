import { flagSelector } from '@/modules/flags/selectors';
import { startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { storeStep } from '@/modules/steps/actions';
import { files } from '@/platform/files';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import { staticServer } from '@/platform/staticServer';
import { createTimeout } from '@/utils/createTimeout';
import { setupServer, stopServer, storeScormData } from '../actions';
import { type FLAGS, SCORM_DIRECTORY } from '../constants';
import { serverUrlSelector } from '../selectors';
import { serverSagas } from './server';

jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost:3002/_device/' }));

const [HANDS, RADIO] = [1711, 1712];

let session: TestSession;
/** What is served: the record of the package, as its file has it. */
let served: string | undefined;

const dispatch: typeof session.store.dispatch = (action) => session.store.dispatch(action);
const flag = (name: keyof typeof FLAGS) => flagSelector(session.store.getState(), name);
const isReady = () => flag('SCORM_SERVER_LOADING') === false;

beforeEach(async () => {
  startMemoryFiles();
  served = undefined;
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  jest.spyOn(staticServer, 'start').mockImplementation(async (folder) => {
    await createTimeout(20);
    served = await files.readText(`${folder}/offlineConfig.js`);
    return 'http://localhost:3003';
  });
  jest.spyOn(staticServer, 'stop').mockImplementation(async () => {
    served = undefined;
  });
  session = await startTestStore(serverSagas);
  dispatch(storeProfile({ id: 7, firstname: 'Zoë', lastname: 'O’Neil & Co' }));
  for (const idstep of [HANDS, RADIO]) {
    const content = { stepType: 'scorm', idstep, href: 'Größe 2.html?page=1#top', datafromlms: '</script>' } as const;
    dispatch(storeStep(idstep, undefined, { ...content, elapsedTime: 0, trainingStepDescription: '', stepTitle: '' }));
    await files.makeFolder(`${SCORM_DIRECTORY}/${idstep}`);
    await files.writeText(`${SCORM_DIRECTORY}/${idstep}/Größe 2.html`, 'a package');
  }
});
afterEach(() => jest.restoreAllMocks());

test('the player lies beside the packages, with what it has to know of the opened one', async () => {
  dispatch(storeScormData(HANDS, 73, { 'cmi.core.lesson_location': '3' }));
  dispatch(setupServer(HANDS));
  expect(flag('SCORM_SERVER_LOADING')).toBe(true);
  await until(isReady);
  expect([flag('SCORM_SERVER_ERROR'), serverUrlSelector(session.store.getState())]).toEqual([
    false,
    'http://localhost:3003',
  ]);
  expect(served).toMatch(
    /^var offlineConfig=\{"username":"Zoë .*"initialData":\{"cmi.core.lesson_location":"3"\}.*\};$/,
  );
  expect(await files.readText(`${SCORM_DIRECTORY}/index.html`)).toContain('src="index.js"');
  expect(await files.getSize(`${SCORM_DIRECTORY}/index.js`)).toBeGreaterThan(0);
});

test('nothing is served of a package that is not there', async () => {
  await files.remove(`${SCORM_DIRECTORY}/${HANDS}`);
  dispatch(setupServer(HANDS));
  await until(isReady);
  expect([flag('SCORM_SERVER_ERROR'), served]).toEqual([true, undefined]);
});

test('of packages opened one right after the other the last one is served, and none that was closed', async () => {
  dispatch(setupServer(HANDS));
  await createTimeout(10);
  dispatch(setupServer(RADIO));
  await until(isReady);
  expect(served).toContain(`"launchUrl":"/${RADIO}/`);

  dispatch(setupServer(HANDS));
  dispatch(stopServer());
  await until(isReady);
  await createTimeout(60);
  expect(served).toBeUndefined();
});
