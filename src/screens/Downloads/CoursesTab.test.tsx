/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeModules } from '@/modules/courseModules/actions';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { selectedFiltersSelector } from '@/modules/filters/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { checkDownloadSteps, resetStepsOffline, storeSteps } from '@/modules/steps/actions';
import { DownloadState, FLAGS } from '@/modules/steps/constants';
import { storeTraining } from '@/modules/trainings/actions';
import { getDefaultFiltersValue } from '@/modules/trainings/filters';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { CoursesTab } from './CoursesTab';

const LIST = FilterTypes.download_courses;
const DEFAULTS = { ...getDefaultFiltersValue(true) };
const filter = (search: string) => storeSelectedFilters(LIST, { ...DEFAULTS, search });

const EMPTY = 'You have no downloaded course';
const BUTTON = 'downloads_empty_courses_button';
const SKELETON = 'downloads_courses_skeleton';
const COURSES = 'downloads_courses_screen_container';

const step = { trainingId: 5, type: 'text', isAccessible: true, downloadState: DownloadState.Terminated } as const;

/** With one step of a course on the device. */
async function startWithCourse() {
  const { store } = await startEmptyStore();
  store.dispatch(storeTraining(5, { id: 5, title: 'Lifts', trainingTitle: 'Lifts', modules: [50] }));
  store.dispatch(storeModules({ 50: { id: 50, title: 'Theory', type: 'online', trainingId: 5, stepsList: [1] } }));
  store.dispatch(storeSteps({ 1: step, 2: { ...step, isAccessible: false } }));
  return store;
}

afterEach(() => jest.useRealTimers());

test('the tab asks once what is still there, and shows one thing at a time', async () => {
  const store = await startWithCourse();
  store.dispatch(filter('of the last visit'));
  const dispatch = jest.spyOn(store, 'dispatch');
  // The skeleton gives way after a while.
  jest.useFakeTimers();
  const { queryByText, queryByTestId, unmount } = await renderInApp(<CoursesTab />, store);

  const readShown = () => [
    ...(queryByText(EMPTY) ? [EMPTY] : []),
    ...[BUTTON, SKELETON, COURSES].filter((name) => queryByTestId(name)),
  ];
  expect(readShown()).toEqual([COURSES]);
  const changes = [
    [storeFlag(FLAGS.CHECK_DOWNLOADED_STEPS_LOADING, true), [SKELETON]],
    [storeConnectionState(false), [COURSES]],
    [storeConnectionState(true), [SKELETON]],
    // Whoever has nothing does not wait.
    [resetStepsOffline(), [EMPTY, BUTTON]],
    [storeConnectionState(false), [EMPTY]],
    [storeFlag(FLAGS.CHECK_DOWNLOADED_STEPS_LOADING, false), [EMPTY]],
    [storeSteps({ 1: step }), [COURSES]],
    [filter('stairs'), [COURSES]],
    [resetStepsOffline(), [COURSES]],
    // What is in force by itself is no filter.
    [filter(''), [EMPTY]],
  ] as const;
  for (const [change, shown] of changes) {
    await act(async () => void store.dispatch(change));
    expect(readShown()).toEqual(shown);
  }

  await act(async () => void store.dispatch(filter('lifts')));
  unmount();
  expect(selectedFiltersSelector(LIST)(store.getState())).toEqual({});
  const checks = dispatch.mock.calls.filter(([action]) => checkDownloadSteps.match(action));
  expect(checks).toEqual([[checkDownloadSteps([1])]]);
});

test('a check that hangs does not hide for long what is there', async () => {
  const store = await startWithCourse();
  store.dispatch(storeFlag(FLAGS.CHECK_DOWNLOADED_STEPS_LOADING, true));
  jest.useFakeTimers();
  const { getByTestId } = await renderInApp(<CoursesTab />, store);
  getByTestId(SKELETON);
  act(() => void jest.advanceTimersByTime(2000));
  getByTestId(COURSES);
});
