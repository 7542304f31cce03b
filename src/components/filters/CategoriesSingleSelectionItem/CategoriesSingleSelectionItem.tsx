import { memo } from 'react';
import type { Category } from '@/components/filters/CategoriesSection/types';
import { CategoryRow } from '@/components/filters/CategoryRow/CategoryRow';
import { SubCategoriesSingleSelectionItem } from '@/components/filters/SubCategoriesSingleSelectionItem/SubCategoriesSingleSelectionItem';

interface CategoriesSingleSelectionItemProps extends Category {
  isSelected: boolean;
  subCategorySelectedId?: number | null;
  onCategoryPressed: (id: number) => void;
  onSubCategoryPressed: (categoryId: number, id: number) => void;
}

/** Its sub-categories stay folded, whatever is chosen, until somebody unfolds them. */
export const CategoriesSingleSelectionItem = memo(function CategoriesSingleSelectionItem({
  id,
  name,
  imageUrl,
  isSelected,
  subCategories = [],
  subCategorySelectedId,
  onCategoryPressed,
  onSubCategoryPressed,
}: CategoriesSingleSelectionItemProps) {
  return (
    <CategoryRow
      id={id}
      imageUrl={imageUrl}
      isSelected={isSelected}
      name={name}
      onPress={() => onCategoryPressed(id)}
      role="radio"
    >
      {subCategories.map((subCategory) => (
        <SubCategoriesSingleSelectionItem
          key={`SubCategoryItem_${id}_${subCategory.id}`}
          id={subCategory.id}
          isSelected={subCategorySelectedId === subCategory.id}
          name={subCategory.name}
          onPress={() => onSubCategoryPressed(id, subCategory.id)}
        />
      ))}
    </CategoryRow>
  );
});
