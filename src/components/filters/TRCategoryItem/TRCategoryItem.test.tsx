/** @jest-environment jsdom */
import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import type { SelectionRule } from '@/components/fields/selection/rules';
import { startStore } from '@/store/testStore';
import { TRCategoryItem } from './TRCategoryItem';

const subCategories = [
  { id: 11, name: 'Leading' },
  { id: 12, name: 'Feedback' },
];

/** Its owner holds one more id than the row was drawn with. */
async function draw(...selected: number[]) {
  const { store } = await startStore([]);
  let held = [99, ...selected];
  const onValueChange = (rule: SelectionRule<number>) => {
    held = rule(held);
  };
  const show = () => (
    <Provider store={store}>
      <TRCategoryItem
        id={1}
        isSelected={held.includes(1)}
        name="Management"
        onValueChange={onValueChange}
        selectedValues={held.filter((id) => id !== 99)}
        subCategories={subCategories}
      />
    </Provider>
  );
  const tree = await act(async () => create(show()));
  return {
    press: async (testID: string) => {
      await act(async () => tree.root.findAllByProps({ testID })[0]?.props.onPress());
      await act(async () => tree.update(show()));
      return held;
    },
    isOpen: () => tree.root.findAllByProps({ testID: 'sub_category_11' }).length > 0,
  };
}

test('a category takes the missing sub-categories with it and leaves all of them behind', async () => {
  const { press } = await draw(11);
  expect(await press('category_1')).toEqual([99, 11, 1, 12]);
  expect(await press('category_1')).toEqual([99, 11, 12]);
  expect(await press('sub_category_11')).toEqual([99, 12]);
});

test('sub-categories are folded once nothing of the category is chosen, and otherwise as the user likes', async () => {
  const { press, isOpen } = await draw();
  expect(isOpen()).toBe(false);
  await press('category_1_section_toggle');
  await press('sub_category_11');
  expect(isOpen()).toBe(true);
  await press('sub_category_11');
  expect(isOpen()).toBe(false);

  await press('category_1');
  expect(isOpen()).toBe(true);
  await press('category_1_section_toggle');
  expect(isOpen()).toBe(false);
});
