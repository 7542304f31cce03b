import { reloadAppAsync } from 'expo';
import * as direction from '@/i18n/direction';
import { i18n } from '@/i18n/i18n';
import { keepLink } from '@/modules/authentication/launchLink';
import { LOSSES, loseAnswer } from '@/modules/middleware/loseAnswer';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { storeStepOffline } from '@/modules/steps/actions';
import { commonCode } from '@/platform/commonCode';
import { files } from '@/platform/files';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import { links } from '@/platform/links';
import { storage } from '@/platform/storage';
import { tabs } from '@/platform/tabs';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { restartInLocale, storeLocale, updateLocale } from './actions';
import { FLAGS } from './constants';
import { localeSagas } from './sagas';
import { setLocale } from './sharedSagas';

jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 100, 100] }));
jest.mock('expo', () => ({ reloadAppAsync: jest.fn() }));
jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));

const ASKING = { method: 'GET', path: '/mw/mobiles/getCurrentUserLocale' };
const SAVING = { method: 'PUT', path: '/mw/mobiles/updateCurrentUserLocale' };

const platform = prepareTestPlatform();
let session: TestSession;
const setRTL = jest.spyOn(direction, 'setRTL').mockReturnValue();
const isRTLMode = jest.spyOn(direction, 'isRTLMode').mockReturnValue(false);

const setNextLaunchAddress = jest.spyOn(links, 'setNextLaunchAddress').mockResolvedValue();
jest.spyOn(links, 'getLaunchAddress').mockResolvedValue(null);

const stored = () => session.store.getState().locale.currentLocale;

beforeEach(async () => {
  startMemoryFiles();
  session = await startTestSession(localeSagas);
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockReturnValue();
});

const answer = (locale: string) => ({ ...ASKING, status: 200, body: JSON.stringify(locale) });
const refuse = () => {
  throw new Error('Access denied');
};
const SILENCE = { ...ASKING, drop: 'before' as const };

test.each([
  ['the platform’s language', null, answer('fr-FR'), 'fr-FR', false],
  ['a language that the app does not have', 'fr-FR', answer('eo-EO'), 'fr-FR', false],
  ['no answer, and a language that the user has chosen', 'ar-SA', SILENCE, 'ar-SA', true],
  ['no answer, and nothing stored', null, SILENCE, 'en-US', false],
])('%s', async (_, former, fault, locale, isRTL) => {
  if (former) session.store.dispatch(storeLocale(former));
  isRTLMode.mockReturnValue(isRTL);
  await platform.addFault(fault);
  await session.run(setLocale);
  expect([stored(), i18n.locale]).toEqual([locale, locale]);
  expect(setRTL).toHaveBeenLastCalledWith(isRTL, locale);
  expect(reloadAppAsync).not.toHaveBeenCalled();
});

test('a language that is read from the other side restarts the app, with the session of a moment ago', async () => {
  isRTLMode.mockReturnValue(false);
  keepLink('https://acme.example/training/view/12');
  await platform.addFault(answer('ar-SA'));
  const saved = jest.mocked(reloadAppAsync).mockImplementationOnce(async () => {
    expect(await storage.read('root:locale')).toEqual({ currentLocale: 'ar-SA' });
    expect(await storage.read('root:authentication')).toMatchObject({ subdomain: 'acme' });
  });
  await session.run(setLocale);
  expect(saved).toHaveBeenCalledTimes(1);
  expect(setNextLaunchAddress).toHaveBeenCalledWith('https://acme.example/training/view/12');
  expect(setRTL).toHaveBeenCalledWith(true, 'ar-SA');
});

test('without its texts a language leaves the app as it is laid out', async () => {
  isRTLMode.mockReturnValue(false);
  jest.spyOn(i18n, 'load').mockResolvedValueOnce(true).mockResolvedValue(false);
  await platform.addFault(answer('ar-SA'));
  await session.run(setLocale);
  jest.mocked(i18n.load).mockRestore();
  expect(stored()).toBe('ar-SA');
  expect(setRTL).not.toHaveBeenCalledWith(true, expect.anything());
  expect(reloadAppAsync).not.toHaveBeenCalled();
});

test('a browser that stores nothing keeps the session, and its side', async () => {
  setRTL.mockImplementationOnce(refuse).mockImplementationOnce(refuse);
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  await platform.addFault(answer('ar-SA'));
  await session.run(setLocale);
  expect([stored(), i18n.locale]).toEqual(['ar-SA', 'ar-SA']);
  expect(reloadAppAsync).not.toHaveBeenCalled();
  expect(warn).toHaveBeenCalled();
});

test('another language is saved by the platform, then the app restarts in it', async () => {
  session.store.dispatch(storeStepOffline(1601, 'terminated'));
  session.store.dispatch(updateLocale('fr-FR'));
  session.store.dispatch(updateLocale('ar-SA'));
  while (jest.mocked(reloadAppAsync).mock.calls.length === 0) await createTimeout(50);
  expect([stored(), session.store.getState().flags[FLAGS.UPDATE_LANGUAGE_LOADING]]).toEqual(['ar-SA', false]);
  expect(setRTL.mock.calls).toEqual([[true, 'ar-SA']]);
  expect(session.store.getState().steps.items[1601]?.downloadState).toBeUndefined();
  await createTimeout(100);
  expect(reloadAppAsync).toHaveBeenCalledTimes(1);
});

test.each(LOSSES)('the app starts anew in a language whose answer is lost %s', async (loss) => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  loseAnswer(platform, loss, SAVING);
  session.store.dispatch(updateLocale('fr-FR'));
  while (jest.mocked(reloadAppAsync).mock.calls.length + showError.mock.calls.length === 0) await createTimeout(50);
  expect([stored(), showError.mock.calls]).toEqual(['fr-FR', []]);
});

test('after a release, the new version brings the texts that this one can no longer load', async () => {
  jest.spyOn(i18n, 'load').mockResolvedValueOnce(false);
  jest.spyOn(commonCode, 'isReplaced').mockResolvedValueOnce(true);
  session.store.dispatch(updateLocale('fr-FR'));
  while (jest.mocked(reloadAppAsync).mock.calls.length === 0) await createTimeout(50);
  expect(stored()).toBe('fr-FR');
});

test('a tab in which nobody chose anything starts anew in the language of the others', async () => {
  const ears = jest.spyOn(tabs, 'listen');
  session = await startTestSession(localeSagas);
  const [, hear] = ears.mock.calls.find(([topic]) => topic === 'locale') ?? [];
  const tell = jest.spyOn(tabs, 'tell');
  hear?.(structuredClone(restartInLocale('th-TH')));
  while (jest.mocked(reloadAppAsync).mock.calls.length === 0) await createTimeout(5);
  expect([stored(), i18n.locale]).toEqual(['th-TH', 'th-TH']);
  expect(tell).not.toHaveBeenCalledWith('locale', expect.anything());
});

test.each([
  ['its texts cannot be had', 0, async () => void jest.spyOn(i18n, 'load').mockResolvedValueOnce(false)],
  ['the platform does not take it', 1, () => platform.addFault({ ...SAVING, status: 500 })],
  [
    'the downloads in the former one cannot be removed',
    1,
    async () => void jest.spyOn(files, 'remove').mockRejectedValueOnce(new Error('It is in use')),
  ],
])('the language stays when %s', async (_, nbSaved, breakDown) => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  showError.mockClear();
  await breakDown();
  session.store.dispatch(updateLocale('fr-FR'));
  while (showError.mock.calls.length === 0) await createTimeout(5);
  expect(stored()).toBeNull();
  expect(session.store.getState().flags[FLAGS.UPDATE_LANGUAGE_LOADING]).toBe(false);
  expect(setRTL).not.toHaveBeenCalled();
  expect((await platform.requests()).filter(({ path }) => path === SAVING.path)).toHaveLength(nbSaved);
});
