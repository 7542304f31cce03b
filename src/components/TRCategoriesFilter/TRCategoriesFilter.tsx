import { memo } from 'react';
import { CategoriesSection } from '@/components/CategoriesSection/CategoriesSection';
import type { CategoriesFilterProps } from '@/components/CategoriesSection/types';
import type { SelectionRule } from '@/components/selection/rules';
import { TRCategoryItem } from '@/components/TRCategoryItem/TRCategoryItem';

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
