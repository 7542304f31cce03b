/** @jest-environment jsdom */
import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { startStore } from '@/store/testStore';
import { TRListFilter } from './TRListFilter';

const items = [
  { value: 'asc', translationKey: 'sort_name_asc' },
  { value: 'desc', translationKey: 'sort_name_desc' },
] as const;

test('rows under a title that folds show after a press on it, and only another choice can be pressed', async () => {
  const { store } = await startStore([]);
  const onValueChange = jest.fn();
  const { root } = await act(async () =>
    create(
      <Provider store={store}>
        <TRListFilter title="SORT BY" items={items} selectedValue="asc" onValueChange={onValueChange} useCollapsible />
      </Provider>,
    ),
  );
  const find = (testID: string) => root.findAllByProps({ testID })[0]?.props;
  expect(find('resource_asc_filter_option')).toBeUndefined();

  await act(async () => find('collapsible_toggle')?.onPress());
  expect(find('resource_asc_filter_option')?.disabled).toBe(true);
  await act(async () => find('resource_desc_filter_option')?.onPress());
  expect(onValueChange.mock.calls).toEqual([['desc']]);
});
