/** @jest-environment jsdom */
import { act, type ComponentProps } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { startEmptyStore } from '@/store/testStore';
import { TRKeywordsFilter } from './TRKeywordsFilter';

const OPTION = 'checkbox-with-label';

const createItems = (count: number) =>
  Array.from({ length: count }, (_, id) => ({ id, label: `Item ${id}`, name: `Item ${id}` }));

async function draw(props: Partial<ComponentProps<typeof TRKeywordsFilter>>) {
  const { store } = await startEmptyStore();
  const tree = await act(async () =>
    create(
      <Provider store={store}>
        <TRKeywordsFilter title="Skills" items={[]} selectedValues={[]} onValueChange={jest.fn()} {...props} />
      </Provider>,
    ),
  );
  return {
    press: (testID: string) => act(async () => tree.root.findAllByProps({ testID })[0]?.props.onPress()),
    /** What is drawn under names that begin so. */
    count: (testID: string) => JSON.stringify(tree.toJSON()).split(`"data-testid":"${testID}`).length - 1,
  };
}

test('an open list grows with the switch for more items', async () => {
  const { press, count } = await draw({ items: createItems(12) });
  await press('trigger_picker');
  expect(count(OPTION)).toBe(10);
  await press('_more');
  expect(count(OPTION)).toBe(12);
});

test.each([
  [10, 10],
  [12, 0],
])('%i items with a limit of %i are all offered without a switch', async (size, limit) => {
  const { press, count } = await draw({ items: createItems(size), limit });
  await press('trigger_picker');
  expect(count(OPTION)).toBe(size);
  expect(count('_more')).toBe(0);
});

test('names without an item are shown, and all can be given up at once', async () => {
  const onValueChange = jest.fn();
  const { press, count } = await draw({ selectedValues: ['Gone', 'Item 1'], onValueChange });
  expect([count('trigger_picker'), count('keyword_Gone')]).toEqual([0, 2]);
  await press('_reset');
  expect(onValueChange.mock.lastCall[0](['Gone', 'Item 1', 'Item 2'])).toEqual([]);
});
