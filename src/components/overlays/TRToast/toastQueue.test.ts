import { createToastQueue } from './toastQueue';

type Toasts = ReturnType<typeof createToastQueue>;

const ask =
  (...messages: string[]) =>
  (toasts: Toasts) => {
    for (const message of messages) toasts.show({ message });
  };
const close = (toasts: Toasts) => toasts.hide();

/** What is seen, and from which millisecond on, when the steps are taken at theirs. */
function play(steps: Record<number, (toasts: Toasts) => void>): Record<number, string> {
  jest.useFakeTimers({ now: 0 });
  const toasts = createToastQueue();
  const seen: Record<number, string> = {};
  toasts.subscribe(() => {
    const { isVisible, data } = toasts.get();
    seen[Date.now()] = (isVisible && data.message) || '';
  });
  for (const [time, step] of Object.entries(steps)) setTimeout(step, Number(time), toasts);
  jest.runAllTimers();
  return seen;
}

test.each<[string, Parameters<typeof play>[0], ReturnType<typeof play>]>([
  ['each in its turn', { 0: ask('A', 'B', 'C') }, { 150: 'A', 3150: '', 3300: 'B', 6300: '', 6450: 'C', 9450: '' }],
  ['one text once', { 0: ask('A', 'A', 'B', 'A') }, { 150: 'A', 3150: '', 3300: 'B', 6300: '' }],
  ['nothing without a text', { 0: ask('', 'A') }, { 150: 'A', 3150: '' }],
  ['not twice what has just come', { 0: ask('A'), 240: ask('A') }, { 150: 'A', 3150: '' }],
  ['again what is being read', { 0: ask('A'), 260: ask('A') }, { 150: 'A', 3150: '', 3300: 'A', 6300: '' }],
  [
    'its whole time after one closed early',
    { 0: ask('A', 'B'), 1150: close },
    { 150: 'A', 1150: '', 1300: 'B', 4300: '' },
  ],
  ['no return of one closed at once', { 0: ask('A'), 200: close }, { 150: 'A', 200: '' }],
])('%s', (_name, steps, seen) => expect(play(steps)).toEqual(seen));

test('what a request leaves open is as usual', () => {
  jest.useFakeTimers();
  const toasts = createToastQueue();
  toasts.show({ message: 'A', type: 'error', duration: undefined, autoHide: false });
  jest.advanceTimersByTime(60_000);
  expect(toasts.get()).toMatchObject({
    isVisible: true,
    data: { message: 'A' },
    options: { type: 'error', duration: 3000, position: 'bottom', bottomOffset: 64 },
  });
});
