import { increaseDurationByText, type ToastRequest, ToastsService } from './ToastsService';

const words = (count: number) => Array(count).fill('word').join(' ');

function takeAll(): ToastRequest[] {
  const oldest = ToastsService.take();
  return oldest ? [oldest, ...takeAll()] : [];
}

test.each([
  ['', 3000],
  [words(9), 3000],
  [words(10), 5000],
  [words(29), 7000],
  [`a${' '.repeat(9)}`, 5000],
])('%p is shown for %p ms', (text, duration) => expect(increaseDurationByText(text)).toBe(duration));

test('only the usual duration grows with the message', () => {
  const message = words(10);
  ToastsService.showError(message);
  ToastsService.showSuccess(message, 8000, true);
  ToastsService.show(message);
  ToastsService.showInfo('');

  expect(takeAll()).toEqual([
    { type: 'error', message, duration: 5000, position: 'bottom' },
    { type: 'success', message, duration: 8000, position: 'top' },
    { type: 'info', message, position: 'bottom' },
  ]);
});

test('requests wait for whoever draws them', () => {
  const drawn: (string | undefined)[] = [];
  ToastsService.showInfo('a');
  const end = ToastsService.subscribe(() => drawn.push(ToastsService.getWaiting().at(-1)?.message));
  const former = ToastsService.getWaiting();
  ToastsService.showInfo('b');
  expect(ToastsService.getWaiting()).not.toBe(former);
  expect(ToastsService.take()?.message).toBe('a');
  end();
  expect(ToastsService.take()?.message).toBe('b');
  expect(drawn).toEqual(['b', 'b']);
  expect(ToastsService.getWaiting()).toBe(ToastsService.getWaiting());
});
