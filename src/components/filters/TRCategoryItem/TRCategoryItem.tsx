import { memo } from 'react';
import { add, remove, type SelectionRule } from '@/components/fields/selection/rules';
import type { Category } from '@/components/filters/CategoriesSection/types';
import { CategoryRow } from '@/components/filters/CategoryRow/CategoryRow';
import { TRSubCategoryItem } from '@/components/filters/TRSubCategoryItem/TRSubCategoryItem';

interface TRCategoryItemProps extends Category {
  isSelected: boolean;
  /** Ids of categories and sub-categories in one list. */
  selectedValues?: readonly number[];
  onValueChange: (rule: SelectionRule<number>) => void;
}

/** Chosen, a category takes its sub-categories with it. Given up, it leaves them chosen. */
export const TRCategoryItem = memo(function TRCategoryItem({
  id,
  name,
  imageUrl,
  isSelected,
  subCategories = [],
  selectedValues = [],
  onValueChange,
}: TRCategoryItemProps) {
  const missing = subCategories.filter((subCategory) => !selectedValues.includes(subCategory.id));
  const count = subCategories.length - missing.length;
  const press = () => onValueChange(isSelected ? remove(id) : add(id, ...missing.map((subCategory) => subCategory.id)));

  return (
    <CategoryRow
      count={count}
      id={id}
      imageUrl={imageUrl}
      isFolded={!isSelected && count === 0}
      isSelected={isSelected}
      name={name}
      onPress={press}
      role="checkbox"
    >
      {subCategories.map((subCategory) => (
        <TRSubCategoryItem
          key={`SubCategoryItem_${subCategory.id}`}
          id={subCategory.id}
          isSelected={selectedValues.includes(subCategory.id)}
          name={subCategory.name}
          onValueChange={onValueChange}
        />
      ))}
    </CategoryRow>
  );
});
