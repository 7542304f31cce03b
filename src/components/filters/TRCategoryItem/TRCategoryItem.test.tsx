/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import type { SelectionRule } from '@/components/fields/selection/rules';
import { renderInApp } from '@/store/renderInApp';
import { TRCategoryItem } from './TRCategoryItem';

const subCategories = [
  { id: 11, name: 'Leading' },
  { id: 12, name: 'Feedback' },
];

/** Its owner holds one more id than the row was drawn with. */
async function draw(...selected: number[]) {
  let held = [99, ...selected];
  const onValueChange = (rule: SelectionRule<number>) => {
    held = rule(held);
  };
  const show = () => (
    <TRCategoryItem
      id={1}
      isSelected={held.includes(1)}
      name="Management"
      onValueChange={onValueChange}
      selectedValues={held.filter((id) => id !== 99)}
      subCategories={subCategories}
    />
  );
  const { getByTestId, queryByTestId, rerender } = await renderInApp(show());
  return {
    press: (testID: string) => {
      fireEvent.click(getByTestId(testID));
      rerender(show());
      return held;
    },
    isOpen: () => queryByTestId('sub_category_11') !== null,
  };
}

test('a category takes the missing sub-categories with it and leaves all of them behind', async () => {
  const { press } = await draw(11);
  expect(press('category_1')).toEqual([99, 11, 1, 12]);
  expect(press('category_1')).toEqual([99, 11, 12]);
  expect(press('sub_category_11')).toEqual([99, 12]);
});

test('sub-categories are folded once nothing of the category is chosen, and otherwise as the user likes', async () => {
  const { press, isOpen } = await draw();
  expect(isOpen()).toBe(false);
  press('category_1_section_toggle');
  press('sub_category_11');
  expect(isOpen()).toBe(true);
  press('sub_category_11');
  expect(isOpen()).toBe(false);

  press('category_1');
  expect(isOpen()).toBe(true);
  press('category_1_section_toggle');
  expect(isOpen()).toBe(false);
});
