/** @jest-environment jsdom */
import { act, renderHook } from '@testing-library/react';
import { useIsOnTime } from './deadline';

beforeEach(() => void jest.useFakeTimers({ now: new Date('2026-07-01T08:00:00Z') }));
afterEach(() => void jest.useRealTimers());

test('a deadline passes by itself, however long the page has been open', () => {
  const deadline = { deadline: '2026-07-01 12:00:00', deadlineTimezone: 'Europe/Paris' };
  const { result } = renderHook(() => useIsOnTime(deadline, 'Asia/Tokyo'));
  const pass = (minutes: number) => act(() => void jest.advanceTimersByTime(minutes * 60_000));
  pass(119);
  expect(result.current).toBe(true);
  pass(1);
  expect(result.current).toBe(false);
});
