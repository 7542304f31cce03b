/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { renderInApp } from '@/store/renderInApp';
import { loadOutlines } from '@/theme/icons/names';
import { RatingQuestion } from './RatingQuestion';

beforeAll(loadOutlines);

const show = (props: Partial<ComponentProps<typeof RatingQuestion>>) =>
  renderInApp(
    <RatingQuestion content="How useful was it?" stepState="in_progress" storeAnswer={jest.fn()} {...props} />,
  );

test('the mark stands above the stars, each of which gives another', async () => {
  const storeAnswer = jest.fn();
  const { container, getByRole } = await show({ starsCount: 7, storeAnswer });
  expect(container.textContent).toContain('7 out of 10');
  fireEvent.click(getByRole('radio', { name: '3 out of 10' }));
  expect(storeAnswer).toHaveBeenCalledWith(3);
});

test.each<[Partial<ComponentProps<typeof RatingQuestion>>, texts: string]>([
  [{ results: { average: 1.5, nbUsers: 20, distribution: [{ key: 1, number: 11, percent: 55 }] } }, '1.520 Total1(11)'],
  [{ results: { distribution: [] } }, '-0 Total'],
  [{ stepState: 'tarvion', results: { distribution: [] } }, ''],
])('sent marks with %j read %j', async (props, texts) => {
  const { container, queryByRole } = await show({ stepState: 'user', ...props });
  expect(container.textContent).toBe(`How useful was it?Rate on a scale from 1 to 10${texts}`);
  expect(queryByRole('radio')).toBeNull();
});
