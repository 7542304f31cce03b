/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import { loadSections, storeTrainings } from '@/modules/dashboard/actions';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { EmptyPage } from './EmptyPage';

test('only who is known to have no courses is told so', async () => {
  const { store } = await startEmptyStore();
  const dispatch = jest.spyOn(store, 'dispatch');
  const { getByRole, findByText, queryByRole } = await renderInApp(<EmptyPage />, store);
  fireEvent.click(getByRole('button', { name: 'Retry' }));
  expect(dispatch).toHaveBeenCalledWith(loadSections());

  await act(async () => void store.dispatch(storeTrainings([], {})));
  await findByText('You are not currently enrolled in any courses.');
  expect(queryByRole('button', { name: 'Retry' })).toBeNull();
});
