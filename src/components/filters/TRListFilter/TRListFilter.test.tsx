/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import { renderInApp } from '@/store/renderInApp';
import { TRListFilter } from './TRListFilter';

const items = [
  { value: 'asc', translationKey: 'sort_name_asc' },
  { value: 'desc', translationKey: 'sort_name_desc' },
] as const;

test('rows under a title that folds show after a press on it, and only another choice can be pressed', async () => {
  const onValueChange = jest.fn();
  const { getByTestId, getByRole, queryByRole } = await renderInApp(
    <TRListFilter title="SORT BY" items={items} selectedValue="asc" onValueChange={onValueChange} useCollapsible />,
  );
  expect(queryByRole('radio')).toBeNull();

  fireEvent.click(getByTestId('collapsible_toggle'));
  fireEvent.click(getByRole('radio', { checked: true }));
  fireEvent.click(getByRole('radio', { checked: false }));
  expect(onValueChange.mock.calls).toEqual([['desc']]);
});
