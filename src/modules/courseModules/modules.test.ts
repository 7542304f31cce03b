/*
 * Checks how the records of course modules are stored, cut down and read again. The first test
 * runs the reducer alone over a list of actions, the next two hand formatters made-up state, and
 * the last group fills a test store by dispatch and asks selectors. Where several actions follow
 * each other, their order matters, since the later ones meet the records that the earlier ones
 * left.
 */
import { storeSteps } from '@/modules/steps/actions';
import type { NavElement, StepStatus } from '@/modules/steps/types';
import { storeTraining } from '@/modules/trainings/actions';
import { startEmptyStore } from '@/store/testStore';
import {
  removeModulesByTrainingIds,
  resetProgressModulesOffline,
  storeModuleOffline,
  storeModules,
  storeSessionsList,
} from './actions';
import { formatModuleForTrainingView, formatNav } from './formatters';
import { INITIAL_STATE, modulesReducer } from './reducer';
import { modulesOfflineListSelector, nextStepEnabledGenerator } from './selectors';

test('a course that is fetched again leaves what else is known of its modules', () => {
  const nav = { prev: null, next: null };
  // Reduced in turn from the initial state. The second storeModules has to come after the sessions
  // and the download state, or it would have nothing to leave alone.
  const { items } = [
    storeModules({ 5: { id: 5, title: 'Old', stepsList: [1, 2, 3], trainingId: 7 }, 6: { id: 6, trainingId: 8 } }),
    storeSessionsList(5, [31], nav),
    storeModuleOffline(5, 'terminated'),
    storeModuleOffline(6, 'in_progress'),
    storeModules({ 5: { id: 5, title: 'New', stepsList: [3] } }),
    resetProgressModulesOffline(),
  ].reduce(modulesReducer, INITIAL_STATE);

  // A list is replaced, not joined: [1, 2, 3] and then [3] gives [3]. Arrays are compared at their
  // full length here, so ids that were left over would fail.
  expect(items[5]).toMatchObject({ title: 'New', stepsList: [3], nav, sessions: { list: [31] } });
  expect([items[5]?.downloadState, items[6]?.downloadState]).toEqual(['terminated', undefined]);
  // Module 5 still belongs to training 7, although its second answer did not name the training.
  // The keys of an object are strings, hence '6'.
  expect(Object.keys(modulesReducer({ items }, removeModulesByTrainingIds([7])).items)).toEqual(['6']);
});

// A row names just the fields that matter for its state, as the match is a partial one. A state of
// null and 'notstarted' are told apart: the first stays 'notstarted', the second becomes
// 'pending'.
test.each<[StepStatus | null, boolean, object]>([
  ['notstarted', true, { status: 'pending', subtitle: 'To do', iconDone: false, canAccess: true }],
  [null, true, { status: 'notstarted', subtitle: 'To do' }],
  ['locked', true, { status: 'locked', subtitle: 'Locked', canAccessUI: true, canAccess: false }],
  ['success', false, { subtitle: 'Finished', iconDone: true, canAccessUI: false, canDownload: false }],
])('the sessions of a classroom module in the state %s, online %s', (state, isOnline, row) => {
  const modules = { items: { 5: { title: 'Drill', type: 'physical', state, stepsList: [1] } } };
  const section = formatModuleForTrainingView(5, modules, { items: {} }, { serverUrl: null, items: {} }, isOnline);
  expect(section).toMatchObject({ title: 'Drill', data: [{ ...row, type: 'sessions', icon: 'calendar' }] });
});

test('a classroom module next to a step is called by its title', () => {
  // The empty elemName gives way to moduleTitle, which is itself gone from the result.
  const next = { type: 'sessions' as const, elemId: 5, elemName: '', moduleTitle: 'Drill' };
  expect(formatNav({ next })).toEqual({
    prev: null,
    next: { type: 'sessions', elemId: 5, elemName: 'Drill', elemType: '' },
  });
});

describe('from a classroom module', () => {
  const toStep: NavElement = { type: 'step', elemId: 1, elemName: '', elemType: 'text' };
  const toSessions: NavElement = { type: 'sessions', elemId: 6, elemName: '', elemType: '' };

  // Step 2 is not in the store, so it has no status that could be 'locked' and is handed on as it
  // is. Only a lock in a sequential course turns the element into false; null stays null.
  test.each([
    ['a locked step', true, toStep, false],
    ['a locked module', true, toSessions, false],
    ['a step that is not known', true, { ...toStep, elemId: 2 }, { ...toStep, elemId: 2 }],
    ['a locked step in a free order', false, toStep, toStep],
    ['nothing', true, null, null],
  ])('%s lies ahead', async (_, isSequential, next, expected) => {
    const { store } = await startEmptyStore();
    store.dispatch(storeSteps({ 1: { id: 1, status: 'locked' } }));
    store.dispatch(storeModules({ 5: { id: 5, type: 'physical' }, 6: { id: 6, type: 'physical', state: 'locked' } }));
    store.dispatch(storeSessionsList(5, [], { prev: null, next }));
    store.dispatch(storeTraining(7, { id: 7, isSequential, modules: [5, 6] }));

    const isEnabled = nextStepEnabledGenerator();
    expect(isEnabled(store.getState(), { trainingId: 7, moduleId: 5 })).toEqual(expected);
    // Module 6 is the last of [5, 6] and a classroom, so the answer is true before its neighbours
    // or its own lock are looked at.
    expect(isEnabled(store.getState(), { trainingId: 7, moduleId: 6 })).toBe(true);
  });

  test('the downloaded ones are listed by rising id', async () => {
    const { store } = await startEmptyStore();
    // Keys that are whole numbers come out of an object in rising order, however they were put in.
    // Module 4 is missing from the result because its download has not ended.
    for (const id of [12, 3, 7]) store.dispatch(storeModules({ [id]: { id, downloadState: 'terminated' } }));
    store.dispatch(storeModuleOffline(4, 'in_progress'));
    expect(modulesOfflineListSelector(store.getState()).map(({ id }) => id)).toEqual([3, 7, 12]);
  });
});
