/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { AppState, type AppStateStatus } from 'react-native';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { TRTimerCountdownHeader } from './TRTimerCountdownHeader';

const texts = jest.fn();
const onTimeElapsed = jest.fn();
const pass = (seconds: number) => act(async () => jest.advanceTimersByTime(seconds * 1000));

async function show(seconds: number, shouldPauseTimer = false) {
  const { store } = await startEmptyStore();
  const draw = (isPaused: boolean) => (
    <TRTimerCountdownHeader
      seconds={seconds}
      onCurrentTimer={texts}
      onTimeElapsed={onTimeElapsed}
      shouldPauseTimer={isPaused}
    />
  );
  jest.useFakeTimers();
  const { rerender } = await renderInApp(draw(shouldPauseTimer), store);
  return (isPaused: boolean) => rerender(draw(isPaused));
}

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  jest.clearAllMocks();
});

test.each([
  [3600, ['01:00:00', '00:59:59']],
  [3599, ['59:59', '59:58']],
])('%i seconds are written as %j', async (seconds, expected) => {
  await show(seconds);
  await pass(1);
  expect(texts.mock.calls.map(([text]) => text)).toEqual(expected);
});

test('the end is told once, a second after zero', async () => {
  await show(0);
  expect(texts).toHaveBeenLastCalledWith('00:00', 0);
  expect(onTimeElapsed).not.toHaveBeenCalled();
  await pass(5);
  expect(onTimeElapsed).toHaveBeenCalledTimes(1);
});

test('neither a pause nor the background takes time off', async () => {
  const listeners: ((state: AppStateStatus) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener);
    return { remove: jest.fn() };
  });
  const change = (state: AppStateStatus) => act(async () => listeners.forEach((listener) => void listener(state)));

  const pause = await show(60);
  await pass(2);
  pause(true);
  await pass(10);
  pause(false);
  await change('background');
  await pass(60);
  await change('active');
  await pass(1);
  expect(texts).toHaveBeenLastCalledWith('00:57', 57);
});
