/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import { renderInApp } from '@/store/renderInApp';
import { loadOutlines } from '@/theme/icons/names';
import { TRStarRating } from './TRStarRating';

beforeAll(loadOutlines);

test('each star gives as many as there are up to it', async () => {
  const onChange = jest.fn();
  const { getAllByRole, getByRole } = await renderInApp(<TRStarRating maxStars={10} rating={7} onChange={onChange} />);
  expect(getAllByRole('radio')).toHaveLength(10);
  expect(getByRole('radio', { checked: true }).getAttribute('aria-label')).toBe('7 out of 10');
  fireEvent.click(getByRole('radio', { name: '3 out of 10' }));
  expect(onChange).toHaveBeenCalledWith(3);
});

test('a row that only shows says its rating, and nothing in it can be pressed', async () => {
  const { getByRole, queryByRole } = await renderInApp(<TRStarRating rating={3.5} />);
  getByRole('img', { name: '3.5 out of 5' });
  expect(queryByRole('radio')).toBeNull();
});
