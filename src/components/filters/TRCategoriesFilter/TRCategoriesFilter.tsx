import { memo } from 'react';
import type { SelectionRule } from '@/components/fields/selection/rules';
import { CategoriesSection } from '@/components/filters/CategoriesSection/CategoriesSection';
import type { CategoriesFilterProps } from '@/components/filters/CategoriesSection/types';
import { TRCategoryItem } from '@/components/filters/TRCategoryItem/TRCategoryItem';

interface TRCategoriesFilterProps extends CategoriesFilterProps {
  /** Ids of categories and sub-categories in one list, so none may stand for both. */
  selectedValues: readonly number[];
  onValueChange: (rule: SelectionRule<number>) => void;
}

export const TRCategoriesFilter = memo(function TRCategoriesFilter({
  selectedValues,
  onValueChange,
  ...section
}: TRCategoriesFilterProps) {
  return (
    <CategoriesSection
      {...section}
      renderItem={(category) => (
        <TRCategoryItem
          {...category}
          key={category.id}
          isSelected={selectedValues.includes(category.id)}
          onValueChange={onValueChange}
          selectedValues={selectedValues}
        />
      )}
    />
  );
});
