/*
 * Follows deep links through a real store and the real sagas, and checks where each one leads.
 * Navigation is replaced by spies that write to outcomes, and a watcher writes the requests made
 * to other features into the same array, so a test reads one record whichever way a link went.
 * follow is the common path: it clears that record, sends the link and waits for a result. The
 * tests share one store and depend on their order, because the last ones replace it by a store
 * with fewer sagas.
 */
import type { Action, PayloadAction } from '@reduxjs/toolkit';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import type { CompanySettings } from '@/modules/companyinfos/types';
import { storeConnectionState } from '@/modules/connection/actions';
import { Slugs } from '@/modules/featureFlags/constants';
import { keepFlag } from '@/modules/featureFlags/flagCache';
import { storeFilterOptions } from '@/modules/filters/actions';
import { until } from '@/modules/middleware/until';
import { watchEvery } from '@/modules/workflows/watchers';
import { startEmptyStore } from '@/store/testStore';
import { holdPage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { DeepLinkService } from './DeepLinkService';
import { deepLinkSagas } from './sagas';

const HOST = 'https://acme.example';
const ALL_ON: CompanySettings = {
  catalog: { activated_catalog: true, activated_resourcelibrary: true },
  communication: { communityboard: true },
  objectives: { activated: true },
};

/**
 * Assigned in beforeAll and again by the last tests, so helpers must read the variable at each
 * call and not hold on to a store.
 */
let store: Awaited<ReturnType<typeof startEmptyStore>>['store'];
/** Routes with their parameters, and what other features are asked for. */
let outcomes: unknown[][];

const allow = (settings: CompanySettings) => store.dispatch(storeCompanyInfos({}, {}, {}, {}, settings, {}));
const isLoading = () => store.getState().flags.DEEP_LINK_LOADING;

const recordRoute = (name: string, params?: object) => void outcomes.push([name, params]);
jest.spyOn(NavigationService, 'navigate').mockImplementation(recordRoute);
// A replaced page is recorded under a longer name, so that a test can tell it from one opened on
// top.
jest
  .spyOn(NavigationService, 'replace')
  .mockImplementation((name, params) => recordRoute(`${name} in place of the open page`, params));

jest.spyOn(NavigationService, 'showTabAnew').mockImplementation((tab, ...pages) => void outcomes.push([tab, pages]));

/**
 * Matched by parts of the action type. A link that asks a feature through an action with none of
 * these words would leave no outcome, and its word has to be added here.
 */
const isRequest = ({ type }: Action) => /redirect|fetch|navigate|open-certificate/.test(type);
const recordRequest = ({ type, payload }: PayloadAction<unknown>) => void outcomes.push([type, payload]);

async function follow(path: string): Promise<unknown[] | undefined> {
  outcomes = [];
  DeepLinkService.validateDeepLinkUrl(HOST + path);
  // Waiting ends with the first outcome or when the loader goes, whichever comes first. The second
  // case covers links that lead nowhere; follow then returns undefined.
  await until(() => outcomes.length > 0 || !isLoading());
  return outcomes[0];
}

beforeAll(async () => {
  // Beside the sagas under test runs a watcher that merely records requests. The features that
  // would answer them are not started.
  ({ store } = await startEmptyStore([watchEvery(isRequest, recordRequest), ...deepLinkSagas]));
  // Both sets of options are stored beforehand, though empty, so that they are present when links
  // with filters are followed.
  store.dispatch(storeFilterOptions('trainingsByProgress', { categories: [] }));
  store.dispatch(storeFilterOptions('trainings', { keywords: [] }));
});
// Tests switch off the network or single features, so both are restored before each one. Feature
// flags set with keepFlag are not.
beforeEach(() => {
  store.dispatch(storeConnectionState(true));
  allow(ALL_ON);
});

/**
 * The origin is added last, so a page is expected to carry it even when it has no other
 * parameters.
 */
const page = (name: string, params?: object) => [name, { ...params, origin: 'deepLink' }];
const catalogTab = (initialTabIndex: number) => [
  'CatalogStack',
  [{ name: 'Catalog', params: { initialTabIndex, origin: 'deepLink' } }],
];
const filtered = (filters: string, type: string) => [
  'catalog/redirect-catalog-filters',
  { filters, type, origin: 'deepLink' },
];
const certificate = ['@tarvion/profile/open-certificate-legacy', { id: 7 }];
const folder = { folderId: 5, isLoadMore: false, isRefresh: false, fromDeepLink: true };

// Each row holds the expected key, the path and the first outcome. The paths vary capitals,
// doubled and trailing slashes on purpose. Of a repeated parameter the first counts:
// token=t&token=u gives t. An encoded 5%2F..%2F6 reads 5/../6, which is no whole number, so
// sessionId is left out. An id of 0 opens the tab and no single resource. Rows with undefined
// stand for addresses that match no pattern, such as one with a language in front.
test.each([
  ['training', '/Training//View/12/', page('Training', { trainingId: 12 })],
  ['trainingList', '/training/trainings', page('MyTrainings', { initialTabIndex: 1 })],
  [
    'trainingList',
    '/training/trainings?deadline[late]=1',
    [
      'trainings/redirect-my-trainings-filters',
      { filters: 'deadline[late]=1', type: 'trainingsByProgress', origin: 'deepLink' },
    ],
  ],
  ['step', '/training/view/12/step/34', page('Training', { trainingId: 12, stepId: 34, showStepsOnStart: true })],
  ['sessionDetail', '/training/view/12/session/34', page('SessionDetail', { sessionId: 34 })],
  ['sessionModule', '/training/view/12/sessions/34', page('Sessions', { trainingId: 12, moduleId: 34 })],
  ['sessionSign', '/trainingboard/signattendanceemail/5', page('SignAttendanceSheetVerify', { sessionId: 5 })],
  [
    'sessionSignQuery',
    '/TrainingBoard/signAttendanceEmail?sessionId=5&token=t&token=u&data=d',
    page('SignAttendanceSheetVerify', { sessionId: 5, signatureToken: 't', data: 'd' }),
  ],
  // The token becomes part of a path.
  [
    'sessionSignQuery',
    '/TrainingBoard/signAttendanceEmail?sessionId=5%2F..%2F6&token=t',
    page('SignAttendanceSheetVerify', { signatureToken: 't' }),
  ],
  ['learningPath', '/training/trainingPaths/3', page('TrainingPathDetail', { id: 3 })],
  // The marker of the filters is in small letters.
  ['learningPathsList', '/training/trainingPaths?progress=2', page('MyTrainingPaths', { initialTabIndex: 1 })],
  [
    'learningPathsList',
    '/training/trainingpaths?progress=2',
    ['paths/redirect-my-training-paths-filters', { filters: 'progress=2', type: 'trainingPaths', origin: 'deepLink' }],
  ],
  [
    'community',
    '/community/talk/9',
    ['community-nav/redirect-user-to-direct-message', { talkId: 9, origin: 'deepLink' }],
  ],
  ['communityList', '/community', ['Main', { screen: 'Forum', params: { origin: 'deepLink' } }]],
  [
    'objective',
    '/objective/objectives/5',
    ['objective/navigate-to-tab-by-objective-id', { selectedObjectiveId: 5, origin: 'deepLink' }],
  ],
  ['objectiveList', '/objective/objectives', page('Objectives')],
  ['certificate', '/certificateadministration/view/training/7', certificate],
  ['certificate', '/certificateadministration/view/7', certificate],
  ['certificate', '/certificateadministration/view/7/TRAINING', certificate],
  ['resourcesMain', '/catalog/resources', catalogTab(1)],
  [
    'resourcesFile',
    '/catalog/resources/5',
    ['resources-migrated/fetch-resource', { resourceId: 5, fromDeepLink: true }],
  ],
  [
    'resourcesFileSpecific',
    '/Catalog/resources/resource/5',
    ['resources-migrated/fetch-resource', { resourceId: 5, fromDeepLink: true }],
  ],
  ['resourcesFolder', '/catalog/resources/folder/5', ['resources/fetch-resources-migrated', folder]],
  ['resourcesFile', '/catalog/resources/0', catalogTab(1)],
  ['resourcesFolder', '/catalog/resources/folder/0', catalogTab(1)],
  ['catalog', '/catalog', catalogTab(0)],
  ['catalogFilter', '/catalog/allx', catalogTab(0)],
  ['catalogFilter', '/catalog/all?sort=asc', filtered('sort=asc', 'trainings')],
  ['catalogRecommendedFilter', '/catalog/recommended?a=b', filtered('a=b', 'recommendedTrainings')],
  ['catalogFavoriteFilter', '/catalog/favorite?a=b', filtered('a=b', 'myFavorites')],
  ['catalogGroupFilter', '/catalog/group?a=b', filtered('a=b', 'myGroupsTrainings')],
  ['catalogTraining', '/catalog/training/5', page('CatalogTraining', { trainingId: 5 })],
  ['catalogTrainings', '/Catalog/trainings', catalogTab(0)],
  [undefined, '/training/view/12/extra', undefined],
  [undefined, '/certificateadministration/view/7/', undefined],
  [undefined, '/fr/training/view/12', undefined],
])('%s: %s', async (key, path, outcome) => {
  // Patterns are tested against the path alone, so the query is cut off first, as parsing the full
  // address does in the service.
  expect(DeepLinkService.findDeepLinkKey(path.replace(/\?.*/, ''))).toBe(key);
  expect(await follow(path)).toEqual(outcome);
});

test('a course takes the place of the one that is open, once that has done its work', async () => {
  // The open screen is reported as a course step for one call only, which leads to replace instead
  // of navigate.
  jest.spyOn(NavigationService, 'getCurrentScreen').mockReturnValueOnce('Step');
  let goOn = (): void => undefined;
  // The held page receives the navigation as a function. It is kept in goOn, so that the test
  // decides when the page has finished its work.
  const letGo = holdPage((navigate) => {
    goOn = navigate;
  });
  // The loader goes although the page is still held, so follow returns without an outcome.
  expect(await follow('/training/view/12')).toBeUndefined();
  goOn();
  expect(outcomes).toEqual([page('Training in place of the open page', { trainingId: 12 })]);
  // Ends the hold, so that later tests can navigate freely.
  letGo();
});

test('a certificate opens on the newer page where the company has it', async () => {
  // Nothing takes this flag back, so the test has to come after the table above, whose certificate
  // rows expect the legacy action.
  keepFlag(Slugs.UseMigratedCertificate, { active: true, value: true });
  expect(await follow('/certificateadministration/view/7')).toEqual(['@tarvion/profile/open-certificate', { id: 7 }]);
});

// Each row names the section of the settings to empty, the path and the reason expected on the
// error page.
test.each([
  ['objectives', '/objective/objectives/5', 'no_objectives_access'],
  ['objectives', '/objective/objectives', 'no_objectives_access'],
  ['catalog', '/catalog/all?sort=asc', 'no_catalog_access'],
  ['catalog', '/catalog/resources/5', 'no_resources_access'],
  ['communication', '/community/talk/9', 'no_community_access'],
  ['', '/certificateadministration/view/TRAINING/7', 'unknown_identifier'],
  ['', '/trainingBoard/signAttendanceEmail?sessionId=5&token=t', 'unknown_identifier'],
])('without %p, %s leads to an error page that says why', async (section, path, reason) => {
  // The empty object replaces the whole section, so its switches are absent and not false.
  // Emptying catalog removes the catalog and the resources together, which is why both reasons
  // appear under it.
  allow({ ...ALL_ON, [section]: {} });
  const title = `error_page.${reason}.title`;
  const subtitle = `error_page.${reason}.description`;
  expect(await follow(path)).toEqual(['Error', { title, subtitle, deepLinkUrl: HOST + path }]);
  // The error page must be the sole outcome: a refused link may not send a request to the feature
  // as well.
  expect(outcomes).toHaveLength(1);
  expect(isLoading()).toBe(false);
});

test('without a network no link is followed', async () => {
  // Every feature is still allowed here, so the missing network alone accounts for the error page.
  store.dispatch(storeConnectionState(false));
  expect(await follow('/training/view/12')).toMatchObject(['Error', { title: 'error_page.no_connection.title' }]);
});

// The second value is the time in milliseconds after which the loader has to be gone. A link
// handed to another feature is given longer than one that opens a page directly.
test.each([
  ['/training/view/12', 1000],
  ['/community/talk/9', 15_000],
])('%s: where no feature takes the loader away, it goes after %d ms', async (path, time) => {
  // Only the first of the sagas is started, and no recording watcher, so the loader can go by its
  // time limit alone.
  ({ store } = await startEmptyStore(deepLinkSagas.slice(0, 1)));
  // The settings are sent again because beforeEach gave them to the store that has just been
  // replaced.
  allow(ALL_ON);
  // Has to come before the link is followed, or its time limit would run on the real clock.
  jest.useFakeTimers();
  DeepLinkService.validateDeepLinkUrl(HOST + path);
  // One millisecond short of the limit the loader still stands, at 999 of 1000; the next
  // millisecond takes it away. The two checks together fix the limit exactly.
  await jest.advanceTimersByTimeAsync(time - 1);
  expect(isLoading()).toBe(true);
  await jest.advanceTimersByTimeAsync(1);
  expect(isLoading()).toBe(false);
  // The next row awaits the start of a new store and needs the real clock for it.
  jest.useRealTimers();
});
