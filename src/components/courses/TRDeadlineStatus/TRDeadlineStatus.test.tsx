import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { i18n } from '@/i18n/i18n';
import { startEmptyStore } from '@/store/testStore';
import { TRDeadlineStatus } from './TRDeadlineStatus';

const { TZ } = process.env;

afterEach(() => {
  jest.useRealTimers();
  process.env.TZ = TZ;
  i18n.locale = 'en-US';
});

async function show(deadlineDate: string) {
  const { store } = await startEmptyStore();
  const { root } = await act(async () =>
    create(
      <Provider store={store}>
        <TRDeadlineStatus deadlineDate={deadlineDate} testID="training" />
      </Provider>,
    ),
  );
  const read = () => root.findByProps({ testID: 'deadline-status-text', type: 's' }).props.children;
  return { root, read };
}

test.each([
  ['2026-03-06 23:59:59', 'training-deadline-error', 'Deadline passed since 06/03/2026'],
  ['2026-03-07 00:00:00', 'training-deadline-warn', 'Last day to finish this course'],
  // The clocks change the day after the first one.
  ['2026-03-08 23:59:59', 'training-deadline-warn', '1 day to finish this course'],
  ['2026-03-14 23:59:59', 'training-deadline-warn', '7 days to finish this course'],
  ['2026-03-15 23:59:59', 'training-deadline-info', 'Finish this course before 15/03/2026'],
])('on 7 March a deadline on %s shows as %s, "%s"', async (deadlineDate, testID, text) => {
  process.env.TZ = 'America/Los_Angeles';
  jest.useFakeTimers({ now: new Date(2026, 2, 7, 22, 30), doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  const shown = await show(deadlineDate);
  expect(shown.root.findAllByProps({ testID })).not.toHaveLength(0);
  expect(shown.read()).toBe(text);
});

test('midnight takes a day off while somebody looks', async () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 7, 23, 59), doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  const { read } = await show('2026-03-14 23:59:59');
  await act(async () => void jest.advanceTimersByTime(60_000));
  expect(read()).toBe('6 days to finish this course');
});

test.each([
  ['fr-FR', 1, '1 jour pour finir cette formation'],
  ['fr-FR', 7, '7 jours pour finir cette formation'],
  ['ar-SA', 1, 'يوم واحد لإنهاء هذه الدورة التدريبية'],
  ['ar-SA', 7, '7 من الأيام لإنهاء هذه الدورة التدريبية'],
])('in the language %s %s days are told with their number, once', async (locale, days, text) => {
  await i18n.load(locale);
  i18n.locale = locale;
  jest.useFakeTimers({ now: new Date(2026, 2, 7, 12), doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  expect((await show(`2026-03-${String(7 + days).padStart(2, '0')} 23:59:59`)).read()).toBe(text);
});
