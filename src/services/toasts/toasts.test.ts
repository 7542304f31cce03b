import { runSaga } from 'redux-saga';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { delayToast } from './delayToast';
import { increaseDurationByText, type ToastRequest, ToastsService } from './ToastsService';

const words = (count: number) => Array(count).fill('word').join(' ');

test.each([
  ['', 3000],
  [words(9), 3000],
  [words(10), 5000],
  [words(20), 7000],
  [words(9).replace(' ', '  '), 5000],
])('%p is shown for %p ms', (text, duration) => expect(increaseDurationByText(text)).toBe(duration));

test('requests wait for whoever draws them', () => {
  const message = words(10);
  const requests: ToastRequest[] = [];
  NavigationService.setCurrentScreen('Home');
  ToastsService.showError(message);
  NavigationService.setCurrentScreen('Error');
  ToastsService.showSuccess(message, 8000, true);
  const disconnect = ToastsService.connect({ show: (request) => requests.push(request), hide: () => {} });
  ToastsService.showInfo('');
  ToastsService.show(message);
  disconnect();
  ToastsService.showInfo('too late');

  expect(requests).toEqual([
    { type: 'error', message, duration: 5000, isBottomBarVisible: true, position: 'bottom' },
    { type: 'success', message, duration: 8000, isBottomBarVisible: false, position: 'top' },
    { type: 'info', message, isBottomBarVisible: false, position: 'bottom' },
  ]);

  const next = { show: jest.fn(), hide: jest.fn() };
  ToastsService.connect(next);
  expect(next.show).toHaveBeenCalledWith(expect.objectContaining({ message: 'too late' }));
});

test('a workflow waits a second longer than the toast', async () => {
  jest.useFakeTimers();
  const isOver = jest.fn();
  void runSaga({}, delayToast).toPromise().then(isOver);
  await jest.advanceTimersByTimeAsync(3999);
  expect(isOver).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(isOver).toHaveBeenCalled();
});
