import { clearStore, storeFrontUrl } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { showCopies } from '@/modules/steps/mediaSources';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import type { Fault } from '../../../../server/platform';
import {
  deleteOfflineResource,
  downloadResourceOffline,
  fetchResourceMigrated,
  resetDownloadedResources,
} from '../actions';
import { MEDIA_SCREEN } from '../constants';
import { offlineItemsSelector } from '../selectors';
import type { ResourceType } from '../types';
import { copySagas, removeHalfFiles, renewCopy } from './copies';
import { fileSagas } from './files';

jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));

const [PLAN, DRILL, RULES, EARS] = [1, 2, 3, 51];
const KINDS: Record<number, ResourceType> = { [PLAN]: 'document', [DRILL]: 'video' };
const DOWNLOADED = 'Resource successfully downloaded';
const FAILED = 'Something went wrong when downloading the resource, try again later';

const platform = prepareTestPlatform();
let session: TestSession;
let listFiles: ReturnType<typeof startMemoryFiles>;
let toasts: string[];

const keptOf = (id: number) => offlineItemsSelector(session.store.getState())[id];
const isOnItsWay = (id: number) => session.store.getState().flags[`STORE_RESOURCE_${id}_OFFLINE_LOADING`];
const press = (id: number) =>
  session.store.dispatch(
    downloadResourceOffline({
      id,
      title: `Resource ${id}`,
      type: KINDS[id] ?? 'text',
      creationDate: '',
      userName: '',
      imageUrl: '',
    }),
  );
async function keep(...ids: number[]) {
  for (const id of ids) {
    press(id);
    await until(() => isOnItsWay(id) === false);
  }
}
const failAt = (path: string, fault: Partial<Fault>) =>
  platform.addFault({ method: 'GET', path: `/api-mobile/resources/${path}`, times: 1, ...fault });
const downloads = async () =>
  (await platform.requests()).filter(({ path }) => path.includes('/resources/download/')).map(({ path }) => path);

beforeEach(async () => {
  listFiles = startMemoryFiles();
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  // Browsers find the hosts of companies by themselves.
  const { download } = files;
  jest.spyOn(files, 'download').mockImplementation((url, uri) => download(url.replace('//acme.', '//'), uri));
  toasts = [];
  for (const name of ['showError', 'showSuccess'] as const)
    jest.spyOn(ToastsService, name).mockImplementation((text) => void toasts.push(text));
  session = await startTestSession([...copySagas, ...fileSagas]);
  session.store.dispatch(storeFrontUrl(platform.url));
});
afterEach(() => jest.restoreAllMocks());

test('films, documents and texts are kept with their files', async () => {
  await keep(DRILL, PLAN, RULES);
  expect(listFiles().sort()).toEqual([
    expect.stringMatching(/^documents\/resources\/1-_\w+-\d{13}\.pdf$/),
    expect.stringMatching(/^images\/resources\/text-3-_\w+-\d{13}\.png$/),
    expect.stringMatching(/^images\/resources\/text-3-_\w+-\d{13}\.png$/),
    expect.stringMatching(/^videos\/resources\/2-_\w+-\d{13}\.mp4$/),
    expect.stringMatching(/^videos\/resources\/text-3-_\w+-\d{13}\.mp4$/),
  ]);
  expect(keptOf(DRILL)).toMatchObject({
    title: 'Resource 2',
    isAccessible: true,
    content: { id: DRILL, systemUri: expect.stringMatching(/^videos\/resources\/2-/) },
  });
  expect(toasts).toEqual([DOWNLOADED, DOWNLOADED, DOWNLOADED]);

  const kept = keptOf(RULES)?.content;
  const text = kept?.resourceType === 'text' ? kept.content : '';
  const shown = showCopies(text ?? '', session.store.getState().media, MEDIA_SCREEN);
  expect(shown.split(FILE_SYSTEM_PATH)).toHaveLength(4);
});

test('a press without a network does nothing, and a second one does not download twice', async () => {
  press(DRILL);
  press(DRILL);
  await until(() => isOnItsWay(DRILL) === false);
  session.store.dispatch(storeConnectionState(false));
  press(PLAN);
  expect([await downloads(), toasts, isOnItsWay(PLAN)]).toEqual([[expect.any(String)], [DOWNLOADED], undefined]);
});

test('a refused token is renewed once', async () => {
  await failAt(`download/${DRILL}`, { status: 401 });
  await keep(DRILL);
  await failAt(`download/${PLAN}`, { status: 401, times: 2 });
  await keep(PLAN);
  expect([toasts, keptOf(PLAN), (await downloads()).length]).toEqual([[DOWNLOADED, FAILED], undefined, 4]);
});

test.each([
  [
    'leads to no other folder',
    { url: 'https://acme.example/a', extension: 'mp4/../../x' },
    /^videos\/resources\/2-[^/]*$/,
  ],
  ['is that of the address where none is told', { url: 'https://acme.example/a.MP4?key=1' }, /\.mp4$/],
])('the extension of a copy %s', async (_, content, name) => {
  await failAt(`content/${DRILL}`, { status: 200, body: { id: DRILL, type: 'video', content } });
  await keep(DRILL);
  expect(listFiles()).toEqual([expect.stringMatching(name)]);
});

test('the files go with their resource, and a picture with the last text that shows it', async () => {
  const remove = async (id: number, count: number) => {
    session.store.dispatch(deleteOfflineResource(id));
    expect(keptOf(id)).toBeUndefined();
    await until(() => listFiles().length <= count);
    // No other file goes.
    await createTimeout(30);
    expect(listFiles()).toHaveLength(count);
  };
  await keep(DRILL, RULES, EARS);
  expect(listFiles()).toHaveLength(4);
  await remove(DRILL, 3);
  // Of its picture, the other text still needs the file.
  await remove(EARS, 3);
  await remove(RULES, 0);
  expect(session.store.getState().media).toMatchObject({ images: { resources: {} }, videos: { resources: {} } });
});

test('who keeps a resource again right after giving it up has it', async () => {
  await keep(DRILL);
  session.store.dispatch(deleteOfflineResource(DRILL));
  await keep(DRILL);
  expect([listFiles().length, keptOf(DRILL)]).toEqual([1, expect.anything()]);
});

test('a copy that has changed is renewed behind its page, once', async () => {
  await keep(DRILL);
  const former = keptOf(DRILL);
  const content = { url: 'https://acme.example/newer.mp4', extension: 'mp4' };
  const answer = { id: DRILL, type: 'video', content };
  await failAt(`content/${DRILL}`, { status: 200, body: answer, times: 2 });
  await failAt(`download/${DRILL}`, { delay: 1000 });
  for (let times = 0; times < 2; times += 1) {
    session.store.dispatch(fetchResourceMigrated(DRILL));
    await until(() => session.store.getState().flags[`FETCH_RESOURCE_${DRILL}_LOADING`] === false);
  }
  expect([isOnItsWay(DRILL), keptOf(DRILL)]).toEqual([true, former]);
  await until(() => keptOf(DRILL) !== former);
  await until(() => isOnItsWay(DRILL) === false);
  expect([(await downloads()).length, listFiles().length]).toEqual([2, 1]);

  // A failure leaves the copy.
  await failAt(`download/${DRILL}`, { status: 500 });
  const kept = keptOf(DRILL);
  await session.run(() =>
    renewCopy({ ...content, id: DRILL, resourceType: 'video', url: 'x', type: '', allowdownload: 1 }),
  );
  expect([keptOf(DRILL), listFiles().length, toasts.at(-1)]).toEqual([kept, 1, FAILED]);
});

test('a text whose pictures are signed anew is not loaded anew', async () => {
  await keep(EARS);
  const sign = (html: string, key: number) => html.replace(/(src="http[^"?]*)[^"]*/, `$1?key=${key}`);
  const textOf = () => {
    const content = keptOf(EARS)?.content;
    return content?.resourceType === 'text' ? (content.content ?? '') : '';
  };
  const [text, copies] = [textOf(), listFiles()];
  for (const key of [1, 2]) {
    const answer = { id: EARS, type: 'text', content: { content: sign(text, key) } };
    await failAt(`content/${EARS}`, { status: 200, body: answer });
    session.store.dispatch(fetchResourceMigrated(EARS));
    // Where they are shown with a network, the former signature may have run out.
    await until(() => textOf().includes(`?key=${key}"`));
  }
  expect([isOnItsWay(EARS), listFiles()]).toEqual([false, copies]);
});

test('half a file, of a download amid which the app has ended, goes with the next start', async () => {
  await keep(PLAN);
  const copies = listFiles();
  for (const path of ['documents/resources/9-1.pdf', 'videos/resources/8-1.mp4'])
    await files.writeText(FILE_SYSTEM_PATH + path, '');
  await session.run(removeHalfFiles);
  expect(listFiles()).toEqual(copies);
});

test.each([
  ['the removal of all', resetDownloadedResources()],
  ['the end of the session', clearStore()],
])('%s ends a download', async (_, end) => {
  await failAt(`download/${DRILL}`, { delay: 1000 });
  press(DRILL);
  await until(async () => (await downloads()).length > 0);
  session.store.dispatch(end);
  await until(() => !isOnItsWay(DRILL));
  await until(() => listFiles().length === 0);
  expect([keptOf(DRILL), toasts]).toEqual([undefined, []]);
});
