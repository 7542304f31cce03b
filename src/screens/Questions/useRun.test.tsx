/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { storeFlag } from '@/modules/flags/actions';
import { leaveRun, validateQuestions } from '@/modules/steps/actions';
import { FLAGS } from '@/modules/steps/constants';
import { renderInApp } from '@/store/renderInApp';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { useRun } from './useRun';

const PARAMS = { trainingId: 151, stepId: 1515, stepType: 'exam', state: 'in_progress', title: '' } as const;

const ROUTE = { key: 'run', name: 'Questions', params: PARAMS };

const endTime = jest.fn();

function Page() {
  endTime.mockImplementation(useRun(PARAMS, jest.fn()).endTime);
  return null;
}

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test.each([
  ['have not arrived, they go once more', true, 1],
  ['have arrived, the run is over', false, 0],
])('when the time ends during a send, and the answers %s', async (_, staysOpen, expected) => {
  const getRootState = jest.spyOn(NavigationService.navigationRef, 'getRootState');
  getRootState.mockReturnValue({ key: '', index: 0, type: 'stack', stale: false, routeNames: [], routes: [ROUTE] });

  const { store } = await renderInApp(<Page />);
  const dispatch = jest.spyOn(store, 'dispatch');
  const setSending = (isSending: boolean) =>
    act(() => void store.dispatch(storeFlag(FLAGS.QUIZ_VALIDATION_LOADING, isSending)));
  const countSends = () => dispatch.mock.calls.filter(([action]) => validateQuestions.match(action)).length;

  setSending(true);
  act(() => endTime());
  expect(countSends()).toBe(0);
  if (!staysOpen) getRootState.mockReturnValue(undefined);
  for (const isSending of [false, true, false]) setSending(isSending);
  expect(countSends()).toBe(expected);
});

test('a laptop that sleeps, and a clock that is set, add nothing to the time spent', async () => {
  const getRootState = jest.spyOn(NavigationService.navigationRef, 'getRootState');
  getRootState.mockReturnValue({ key: '', index: 0, type: 'stack', stale: false, routeNames: [], routes: [ROUTE] });
  const { store } = await renderInApp(<Page />);
  const dispatch = jest.spyOn(store, 'dispatch');
  act(() => void jest.advanceTimersByTime(20_000));
  jest.setSystemTime(Date.now() + 8 * 3_600_000);
  act(() => void jest.advanceTimersByTime(10_000));
  jest.setSystemTime(0);
  act(() => endTime());
  expect(dispatch).toHaveBeenCalledWith(validateQuestions(151, 1515, 'exam', 30, false));
});

test('whoever holds answers back hears that the page is gone', async () => {
  const { store, unmount } = await renderInApp(<Page />);
  const dispatch = jest.spyOn(store, 'dispatch');
  unmount();
  expect(dispatch.mock.calls).toEqual([[leaveRun(PARAMS.stepId)]]);
});
