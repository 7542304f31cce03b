/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { renderInApp } from '@/store/renderInApp';
import { TRQuestionValidation } from './TRQuestionValidation';

async function show(props: Partial<ComponentProps<typeof TRQuestionValidation>>) {
  const onPress = jest.fn();
  const card = await renderInApp(
    <TRQuestionValidation nbAnswered={3} nbQuestions={5} isLoading={false} onPress={onPress} {...props} />,
  );
  const canSend = () => {
    onPress.mockClear();
    fireEvent.click(card.getByRole('button', { name: 'Send' }));
    return onPress.mock.calls.length === 1;
  };
  return { ...card, canSend };
}

const RUNNING = { hasTimeToSpend: true, showTimerSpend: true };

test.each<[Partial<ComponentProps<typeof TRQuestionValidation>>, boolean, string[]]>([
  [{}, true, []],
  [{ isLoading: true }, false, []],
  [{ hasTimeToSpend: true, remainingTime: 0 }, true, []],
  [{ ...RUNNING, remainingTime: 90 }, false, ['01:30']],
])('with %j the answers can be sent: %s', async (props, canBeSent, times) => {
  const { canSend, getByText, queryAllByText } = await show(props);
  getByText(/^You’ve answered 3 questions out of 5\./);
  expect(canSend()).toBe(canBeSent);
  expect(queryAllByText(/^\d\d:\d\d$/).map(({ textContent }) => textContent)).toEqual(times);
});

test('once the time to spend has run out, the answers can be sent', async () => {
  jest.useFakeTimers();
  const { canSend, getByRole, getByText } = await show({ ...RUNNING, remainingTime: 2 });
  await act(async () => jest.advanceTimersByTime(2000));
  expect(canSend()).toBe(false);
  await act(async () => jest.advanceTimersByTime(1000));
  expect(canSend()).toBe(true);
  getByText('00:00');
  getByRole('timer', { name: /answers in 00:00$/ });
  jest.useRealTimers();
});
