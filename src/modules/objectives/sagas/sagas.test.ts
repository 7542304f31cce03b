import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeFlag } from '@/modules/flags/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until, untilQuiet } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { EventBus } from '@/services/EventBus';
import { ToastsService } from '@/services/toasts/ToastsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  LIST_ACTIONS,
  navigateTabByObjectiveId,
  redirectUserToPerimeter,
  resetObjectives,
  storeObjectiveData,
  storeSelectedFilters,
  storeSelectedFiltersAndNavigateToThePopulatedTab,
  toggleObjectiveDetails,
} from '../actions';
import { getObjectivesFlagKey } from '../constants';
import { getDefaultFiltersValue } from '../filters';
import type { ObjectivesKind } from '../types';
import { objectivesSagas } from '.';

const PAGE = { method: 'GET', path: '/mw/objectives/mobile/getMyObjectives' };
const DETAILS = { method: 'GET', path: '/mw/objectives/getUserObjectiveInfo' };
const TABS = (['notstarted', 'ongoing', 'completed'] as const).map((key) => ({ key }));

const platform = prepareTestPlatform();
let store: TestSession['store'];
let navigate: jest.SpyInstance;

const listOf = (kind: ObjectivesKind) => store.getState().objectives[kind].list;
const stateOf = (id: number, kind: ObjectivesKind = 'ongoing') =>
  store.getState().objectives[kind].items[id]?.detailsState;
const flag = (name: Parameters<typeof getObjectivesFlagKey>[0], kind: ObjectivesKind = 'ongoing') =>
  store.getState().flags[getObjectivesFlagKey(name, kind)];
/** What was asked for behind the kinds of rules. */
const asked = async () =>
  (await platform.requests()).flatMap(({ path }) => (path.startsWith(PAGE.path) ? path.split('eduduration&')[1] : []));

async function open(kind: ObjectivesKind = 'ongoing', selectedObjectiveId: number | null = null) {
  store.dispatch(LIST_ACTIONS[kind].fetch({ selectedObjectiveId }));
  await untilQuiet(store);
  if (selectedObjectiveId) await until(() => stateOf(selectedObjectiveId, kind) === 'opened');
}

async function start() {
  ({ store } = await startTestSession(objectivesSagas));
  store.dispatch(storeProfile({ id: 7 }));
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { objectives: { activated: true }, catalog: {} }, {}));
}

beforeEach(async () => {
  await start();
  NavigationService.setCurrentScreen('Objectives');
  navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation((name) => {
    NavigationService.setCurrentScreen(name);
  });
});
afterEach(() => jest.restoreAllMocks());

test('a list is read page by page, and details stay open on the way', async () => {
  await platform.reset('large');
  await start();
  await open('ongoing', 1003);
  expect([listOf('ongoing').length, stateOf(1003)]).toEqual([30, 'opened']);
  store.dispatch(LIST_ACTIONS.ongoing.loadMore());
  store.dispatch(LIST_ACTIONS.ongoing.loadMore());
  await untilQuiet(store);
  expect([listOf('ongoing').length, stateOf(1003)]).toEqual([60, 'opened']);
  expect(await asked()).toEqual(['progress=ongoing', 'after=Pj4%2BMzA%3D&progress=ongoing']);

  // Whoever comes back finds all of it as it is now.
  store.dispatch(LIST_ACTIONS.ongoing.renew());
  await until(async () => (await platform.requests()).some(({ path }) => path.includes('size=60&')));
  await untilQuiet(store);
  expect([listOf('ongoing').length, stateOf(1003)]).toEqual([60, 'opened']);

  store.dispatch(LIST_ACTIONS.ongoing.refresh());
  await untilQuiet(store);
  expect([listOf('ongoing').length, stateOf(1003)]).toEqual([30, 'closed']);
});

test('a short list finds its end, and whoever comes back sees what has moved', async () => {
  await open('ongoing', 41);
  store.dispatch(LIST_ACTIONS.ongoing.loadMore());
  await until(() => flag('HAS_LOADED_ALL'));
  const answer = { metadata: { next_cursor: '' }, data: [{ objectiveId: 41, objectiveProgress: 90 }] };
  await platform.addFault({ ...PAGE, status: 200, body: answer });
  await platform.addFault({ ...DETAILS, path: `${DETAILS.path}/41/7`, status: 200, body: { totalRuleValue: 5 } });
  store.dispatch(LIST_ACTIONS.ongoing.renew());
  await until(() => store.getState().objectives.ongoing.items[41]?.details?.totalRuleValue === 5);
  expect(store.getState().objectives.ongoing.items[41]).toMatchObject({ progress: 90, detailsState: 'opened' });
  expect([listOf('ongoing'), flag('HAS_LOADED_ALL')]).toEqual([[41], true]);
});

test('new filters begin all lists anew, and lead to the tab that has something', async () => {
  const emit = jest.spyOn(EventBus, 'emit');
  await open('notstarted');
  await platform.addFault({ ...PAGE, delay: 100 });
  store.dispatch(LIST_ACTIONS.ongoing.fetch({}));
  const filters = { ...getDefaultFiltersValue(), search: 'thirty' };
  store.dispatch(storeSelectedFiltersAndNavigateToThePopulatedTab(filters, 0, TABS));
  expect(listOf('notstarted')).toEqual([]);
  // As the opened tab does.
  store.dispatch(LIST_ACTIONS.notstarted.fetch({}));
  await until(() => emit.mock.calls.length > 0);
  expect(emit.mock.calls).toEqual([['navigate-to-other-tab', 1]]);
  expect([listOf('notstarted'), listOf('ongoing')]).toEqual([[], [42]]);
  expect((await asked()).slice(2)).toEqual(['progress=notstarted&search=thirty', 'progress=ongoing&search=thirty']);

  // They end with the visit, and offline nobody takes their lists for whole ones.
  store.dispatch(storeSelectedFiltersAndNavigateToThePopulatedTab());
  store.dispatch(storeConnectionState(false));
  await open();
  expect([listOf('ongoing'), flag('ERROR')]).toEqual([[], true]);
});

test('a link looks at the lists as they are now', async () => {
  const follow = async (id: number) => {
    store.dispatch(storeFlag('DEEP_LINK_LOADING', true));
    store.dispatch(navigateTabByObjectiveId(id, 'deepLink'));
    await until(() => !store.getState().flags.DEEP_LINK_LOADING);
    return navigate.mock.lastCall;
  };
  store.dispatch(storeSelectedFilters({ search: 'nothing' }));
  expect(await follow(43)).toEqual(['Objectives', { id: 43, index: 0 }]);
  expect(await follow(999)).toEqual(['Error', expect.objectContaining({ title: 'error_page.no_objective.title' })]);
  await platform.addFault({ ...PAGE, status: 500 });
  expect(await follow(44)).toEqual(['Objectives', { id: 44, index: 2 }]);
  expect(await follow(0)).toEqual(['Error']);
});

test('a goal on a later page is found, by its link and by whoever comes for it from the home screen', async () => {
  await platform.reset('large');
  await start();
  store.dispatch(navigateTabByObjectiveId(1070));
  await until(() => navigate.mock.calls.length);
  expect(navigate).toHaveBeenCalledWith('Objectives', { id: 1070, index: 1 });
  await open('ongoing', 1070);
  expect((await platform.requests()).filter(({ path }) => /size=90&.*progress=ongoing/.test(path))).toHaveLength(1);
  await open('ongoing', 1100);
  expect(listOf('ongoing')).toHaveLength(120);
});

test('new filters wait for no answer to the former ones', async () => {
  await platform.addFault({ ...PAGE, delay: 60_000 });
  store.dispatch(LIST_ACTIONS.ongoing.fetch({}));
  await until(() => flag('LOADING'));
  const filters = { ...getDefaultFiltersValue(), search: 'thirty' };
  store.dispatch(storeSelectedFiltersAndNavigateToThePopulatedTab(filters, 1, TABS));
  await until(() => listOf('ongoing').length);
  expect([listOf('ongoing'), flag('LOADING')]).toEqual([[42], false]);
});

test('what is held stays when the platform refuses, and whoever presses in vain reads why', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  await open();
  await platform.addFault({ ...PAGE, status: 500 });
  await open();
  expect([listOf('ongoing'), Boolean(flag('ERROR'))]).toEqual([[41, 42], false]);

  store.dispatch(storeConnectionState(false));
  store.dispatch(storeSelectedFiltersAndNavigateToThePopulatedTab(getDefaultFiltersValue(), 1, TABS));
  store.dispatch(redirectUserToPerimeter(6, 'training', 'Selling'));
  expect(showError.mock.calls).toEqual([
    ['Something went wrong, please try again later'],
    ['No internet connection'],
    ['No internet connection'],
  ]);
});

test('nobody who has gone elsewhere is led away by a link that was slow', async () => {
  await platform.addFault({ ...PAGE, delay: 50, times: 3 });
  store.dispatch(storeFlag('DEEP_LINK_LOADING', true));
  store.dispatch(navigateTabByObjectiveId(44, 'deepLink'));
  store.dispatch(storeFlag('DEEP_LINK_LOADING', false));
  await until(() => listOf('completed').length);
  await untilQuiet(store);
  expect(navigate).not.toHaveBeenCalled();
});

test('details that cannot be had stay closed, and offline those come that were read before', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  await open();
  await platform.addFault({ ...DETAILS, path: `${DETAILS.path}/41/7`, status: 500 });
  store.dispatch(toggleObjectiveDetails('ongoing', 41));
  store.dispatch(toggleObjectiveDetails('ongoing', 41));
  expect(stateOf(41)).toBe('loading');
  await until(() => stateOf(41) === 'closed');
  expect(showError).toHaveBeenCalledTimes(1);

  store.dispatch(toggleObjectiveDetails('ongoing', 41));
  await until(() => stateOf(41) === 'opened');
  store.dispatch(toggleObjectiveDetails('ongoing', 41));
  store.dispatch(storeConnectionState(false));
  store.dispatch(toggleObjectiveDetails('ongoing', 41));
  store.dispatch(toggleObjectiveDetails('ongoing', 42));
  expect([stateOf(41), stateOf(42)]).toEqual(['opened', 'closed']);
});

test('a list that begins anew closes its details at once, and none that are opened before it comes', async () => {
  await open('ongoing', 41);
  await platform.addFault({ ...PAGE, delay: 300 });
  store.dispatch(LIST_ACTIONS.ongoing.fetch({}));
  expect(stateOf(41)).toBe('closed');
  store.dispatch(toggleObjectiveDetails('ongoing', 42));
  await until(() => stateOf(42) === 'opened');
  await untilQuiet(store);
  expect([stateOf(41), stateOf(42)]).toEqual(['closed', 'opened']);
});

test('a goal that somebody came for and has closed does not open again with its list', async () => {
  await open('ongoing', 41);
  await platform.addFault({ ...PAGE, delay: 300 });
  store.dispatch(LIST_ACTIONS.ongoing.fetch({ selectedObjectiveId: 41 }));
  store.dispatch(toggleObjectiveDetails('ongoing', 41));
  await until(() => stateOf(41) === 'opened');
  store.dispatch(toggleObjectiveDetails('ongoing', 41));
  await untilQuiet(store);
  expect(stateOf(41)).toBe('closed');
});

test('of two quick presses the first leads on, to the catalogue for a course that is not followed', async () => {
  store.dispatch(redirectUserToPerimeter(6, 'training', 'Selling'));
  store.dispatch(redirectUserToPerimeter(12, 'objective', 'Goal'));
  await untilQuiet(store);
  store.dispatch(redirectUserToPerimeter(12, 'training_path', 'Safety'));
  await untilQuiet(store);
  expect(navigate.mock.calls).toEqual([['CatalogTraining', { trainingId: 6, title: 'Selling' }]]);
});

test('a new run of the app waits for nothing that the former one had asked for', async () => {
  await open();
  store.dispatch(storeObjectiveData('ongoing', 41, { detailsState: 'loading' }));
  store.dispatch(resetObjectives());
  expect([stateOf(41), listOf('ongoing')]).toEqual(['closed', [41, 42]]);
  store.dispatch(storeSelectedFilters({ search: 'a' }));
  store.dispatch(resetObjectives());
  expect(store.getState().objectives).toMatchObject({ selectedFilters: {}, ongoing: { lastFetchDate: null } });
});
