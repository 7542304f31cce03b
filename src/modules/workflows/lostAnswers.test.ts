import { call } from 'typed-redux-saga';
import { goOffline, goOnline, startTestStore } from '@/modules/middleware/testSession';
import { noteUnanswered } from '@/platform/http';
import { ToastsService } from '@/services/toasts/ToastsService';
import { Untold } from './failures';
import { askIfLost, sendOnce } from './lostAnswers';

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

const BUSY = Object.assign(new Error('busy'), { status: 503 });
const LOST = noteUnanswered(new Error('cut'));

test.each<[string, tunnel: number, answers: unknown[], asked: number, outcome: unknown]>([
  ['at once', 0, ['there'], 1, 'there'],
  ['after a tunnel', 5000, ['there'], 1, 'there'],
  ['once the platform has time', 0, [BUSY, noteUnanswered(new Error('late')), 'there'], 3, 'there'],
  ['once the network is back, and the platform has time', 25_000, [BUSY, 'there'], 2, 'there'],
  ['as refused', 0, [BUSY, Object.assign(new Error('no'), { status: 400, isJson: true })], 2, 'no'],
  ['not at all: the network is gone for good', 60_000, [], 0, Untold],
  ['not at all: the platform is busy for good', 0, Array(9).fill(BUSY), 5, Untold],
])('what has become of a lost call is told %s', async (_, tunnel, answers, asked, outcome) => {
  const session = await startTestStore();
  jest.useFakeTimers();
  const ask = jest.fn(() => {
    const answer = answers.shift();
    return answer instanceof Error ? Promise.reject(answer) : Promise.resolve(answer);
  });
  const lose = async () => {
    if (tunnel) goOffline();
    throw LOST;
  };
  const end = session
    .run(() =>
      askIfLost<unknown>(
        () => call(lose),
        () => call(ask),
      ),
    )
    .catch((failure) => (failure instanceof Untold ? Untold : failure.message));
  await jest.advanceTimersByTimeAsync(tunnel);
  if (tunnel) goOnline();
  await jest.advanceTimersByTimeAsync(30_000);
  expect([await end, ask.mock.calls.length]).toEqual([outcome, asked]);
});

test.each<[string, lost: unknown, outcome: unknown]>([
  ['has failed where the line was cut', LOST, 'cut'],
  ['is waited for where the platform was slow', noteUnanswered(new Error('Request timed out')), 'there'],
  ['is waited for where a gateway has given up', noteUnanswered({ status: 504, message: 'late' }), 'there'],
])('what has not arrived yet %s', async (_, lost, outcome) => {
  const session = await startTestStore();
  jest.useFakeTimers();
  const ask = jest.fn().mockRejectedValueOnce(lost).mockResolvedValue('there');
  const end = session
    .run(() =>
      askIfLost<unknown>(
        () => call(() => Promise.reject(lost)),
        () => call(ask),
      ),
    )
    .catch(({ message }) => message);
  await jest.advanceTimersByTimeAsync(3000);
  expect(await end).toBe(outcome);
});

test.each([0, 300])('what the platform is still at when the line breaks for %s ms has not failed', async (tunnel) => {
  const session = await startTestStore();
  jest.useFakeTimers();
  let hasArrived = false;
  const lose = async () => {
    setTimeout(() => {
      hasArrived = true;
    }, 900);
    if (tunnel) goOffline();
    throw LOST;
  };
  const ask = async () => {
    if (hasArrived) return 'there';
    throw LOST;
  };
  const end = session
    .run(() =>
      askIfLost<unknown>(
        () => call(lose),
        () => call(ask),
      ),
    )
    .catch(({ message }) => message);
  await jest.advanceTimersByTimeAsync(tunnel);
  if (tunnel) goOnline();
  await jest.advanceTimersByTimeAsync(3000);
  expect(await end).toBe('there');
});

test('what was pressed without a network has failed, and is not sent later', async () => {
  const session = await startTestStore();
  goOffline();
  const send = jest.fn(() => Promise.reject(LOST));
  await expect(session.run(() => askIfLost(() => call(send)))).rejects.toBe(LOST);
  expect(send).toHaveBeenCalledTimes(1);
});
