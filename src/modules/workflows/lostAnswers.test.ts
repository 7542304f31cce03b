import { call } from 'typed-redux-saga';
import { startTestStore } from '@/modules/middleware/testSession';
import { noteUnanswered } from '@/platform/http';
import { ToastsService } from '@/services/toasts/ToastsService';
import { sendOnce } from './lostAnswers';

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each([
  ['was refused', new Error('400'), 'Something went wrong, please try again later', true],
  [
    'has no answer',
    noteUnanswered(new Error('cut')),
    'No answer came. It may have gone through: please check before you try again.',
    false,
  ],
])('what %s is told, and cannot be sent again unread', async (_, failure, text, isFreeAtOnce) => {
  jest.spyOn(console, 'log').mockReturnValue();
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  const session = await startTestStore();
  jest.useFakeTimers();
  const onEnd = jest.fn();
  void session.run(() => sendOnce(call(() => Promise.reject(failure)))).then(onEnd);

  await jest.advanceTimersByTimeAsync(5000);
  expect(showError.mock.calls).toEqual([[text]]);
  expect(onEnd).toHaveBeenCalledTimes(isFreeAtOnce ? 1 : 0);
  await jest.advanceTimersByTimeAsync(5000);
  expect(onEnd.mock.calls).toEqual([[false]]);
});
