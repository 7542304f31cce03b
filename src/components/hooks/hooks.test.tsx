import { act } from 'react';
import { create } from 'react-test-renderer';
import { orientationControl } from '@/platform/orientation';
import { EVENTS, EventBus } from '@/services/EventBus';
import { Metrics } from '@/theme/Metrics';
import { useAppEvent } from './useAppEvent';
import { useCardOrientation } from './useCardOrientation';
import { useCountdown } from './useCountdown';
import { useDebounce } from './useDebounce';
import { useScreenDimensions } from './useScreenDimensions';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

const wait = (milliseconds: number) => act(async () => jest.advanceTimersByTime(milliseconds));

function Owner({ draw }: { draw: () => void }) {
  draw();
  return null;
}

/** Calls the hook in a component, and again with other arguments when asked to. */
async function callHook<Args extends unknown[], Result>(hook: (...args: Args) => Result, ...args: Args) {
  const results: Result[] = [];
  const drawWith = (given: Args) => <Owner draw={() => results.push(hook(...given))} />;
  const owner = await act(async () => create(drawWith(args)));
  return {
    results,
    last: () => results.at(-1),
    change: (...changed: Args) => act(async () => owner.update(drawWith(changed))),
    leave: () => act(async () => owner.unmount()),
  };
}

test('a value settles once it has stayed the same, and those in between never show', async () => {
  const { results, last, change } = await callHook(useDebounce<string>, 'a', 800);
  await wait(500);
  await change('ab', 800);
  await wait(500);
  await change('abc', 800);
  await wait(799);
  expect(last()).toBe('a');
  await wait(1);
  expect(last()).toBe('abc');
  expect(results).not.toContain('ab');
});

test('a countdown shows each second and ends once', async () => {
  const onEnd = jest.fn();
  const { results } = await callHook(useCountdown, 3, onEnd);
  await wait(1000);
  await wait(1000);
  await wait(999);
  expect(onEnd).not.toHaveBeenCalled();
  await wait(1);
  await wait(5000);
  expect([...new Set(results.map(({ timer }) => timer))]).toEqual(['3', '2', '1', '0']);
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test('a cancelled countdown stays where it is', async () => {
  const onEnd = jest.fn();
  const { last } = await callHook(useCountdown, 3, onEnd);
  await wait(1000);
  await act(async () => last()?.cancel());
  await wait(5000);
  expect(last()?.timer).toBe('2');
  expect(onEnd).not.toHaveBeenCalled();
});

test.each([0, -2])('a countdown from %d ends at once', async (start) => {
  const onEnd = jest.fn();
  const { last } = await callHook(useCountdown, start, onEnd);
  await wait(3000);
  expect(last()?.timer).toBe('0');
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test('a signal reaches what was drawn last, until the component is gone', async () => {
  const [first, second] = [jest.fn(), jest.fn()];
  const { change, leave } = await callHook(useAppEvent<'navigate-to-other-tab'>, EVENTS.NAVIGATE_TO_OTHER_TAB, first);
  await change(EVENTS.NAVIGATE_TO_OTHER_TAB, second);
  EventBus.emit(EVENTS.NAVIGATE_TO_OTHER_TAB, 1);
  await leave();
  EventBus.emit(EVENTS.NAVIGATE_TO_OTHER_TAB, 2);
  expect([first.mock.calls, second.mock.calls]).toEqual([[], [[1]]]);
});

test.each([
  { window: { width: 390, height: 844 }, withoutStatusBar: true, screenWidth: 390 },
  { window: { width: 844, height: 390 }, withoutStatusBar: true, screenWidth: 820 },
  { window: { width: 844, height: 390 }, withoutStatusBar: false, screenWidth: 844 },
])('the screen %j', async ({ window, withoutStatusBar, screenWidth }) => {
  jest.spyOn(Metrics, 'getStatusBarHeight').mockReturnValue(24);
  jest.spyOn(orientationControl, 'getWindowSize').mockReturnValue(window);
  const { last } = await callHook(useScreenDimensions, withoutStatusBar);
  expect(last()).toEqual({ screenWidth, screenHeight: window.height });
});

test.each([
  [320, 256, 'portrait'],
  [667, 320, 'landscape'],
  [390, 844, 'portrait'],
])('cards in a window of %d × %d are as wide as in %s', async (width, height, orientation) => {
  jest.spyOn(orientationControl, 'getWindowSize').mockReturnValue({ width, height });
  const { last } = await callHook(useCardOrientation);
  expect(last()).toBe(orientation);
});
