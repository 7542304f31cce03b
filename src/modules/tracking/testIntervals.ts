/** What the connections to the platform need to go on. */
const REAL: FakeableAPI[] = [
  'Date',
  'hrtime',
  'nextTick',
  'performance',
  'queueMicrotask',
  'setImmediate',
  'clearImmediate',
  'setTimeout',
  'clearTimeout',
];

/** For tests: reports are counted by intervals, and these pass at the test's word. */
export function fakeIntervals() {
  jest.useFakeTimers({ doNotFake: REAL });
  return { pass: (seconds: number) => jest.advanceTimersByTime(seconds * 1000), count: () => jest.getTimerCount() };
}
