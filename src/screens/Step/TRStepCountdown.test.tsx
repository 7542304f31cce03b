/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { AppState, type AppStateStatus } from 'react-native';
import { fetchTraining } from '@/modules/trainings/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { TRStepCountdown } from './TRStepCountdown';

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a countdown keeps to the clock, and asks whether the module is open until it gives way', async () => {
  const listeners: ((state: AppStateStatus) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener);
    return { remove: jest.fn() };
  });
  const asked = jest.fn();
  const { store } = await startEmptyStore([watchEvery(fetchTraining, ({ payload }) => asked(payload.trainingId))]);
  jest.useFakeTimers({ now: new Date('2026-07-01T08:58:00Z') });
  const { getByRole } = await renderInApp(<TRStepCountdown trainingId={110} delayDate="2026-07-01 09:00:00" />, store);
  const read = () => getByRole('timer').textContent;
  const pass = (seconds: number) => act(async () => jest.advanceTimersByTime(seconds * 1000));
  const tell = (state: AppStateStatus) => act(async () => listeners.forEach((listener) => void listener(state)));

  await pass(10);
  expect(read()).toBe('00Days00Hours01Minutes50Seconds');
  // Browsers go on counting in a hidden tab.
  await tell('background');
  await pass(50);
  await tell('active');
  expect(read()).toBe('00Days00Hours01Minutes00Seconds');

  // Nobody counts during sleep.
  jest.setSystemTime(Date.now() + 50_000);
  await pass(1);
  expect([read(), asked.mock.calls.length]).toEqual(['00Days00Hours00Minutes09Seconds', 0]);
  await pass(9);
  expect(asked.mock.calls).toEqual([[110]]);
  await pass(10);
  expect(asked).toHaveBeenCalledTimes(2);
});
