import { memo } from 'react';
import { CategoriesSection } from '@/components/filters/CategoriesSection/CategoriesSection';
import type { CategoriesFilterProps } from '@/components/filters/CategoriesSection/types';
import { CategoriesSingleSelectionItem } from '@/components/filters/CategoriesSingleSelectionItem/CategoriesSingleSelectionItem';

export interface CategoryChoice {
  category: number | null;
  subCategory: number | null;
}

interface CategoriesSingleSelectionFilterProps extends CategoriesFilterProps {
  selectedCategoryId?: number | null;
  selectedSubCategoryId?: number | null;
  onValueChange: (choice: CategoryChoice) => void;
  /** Of the switch under the list. */
  showMoreTestID?: string;
  showLessTestID?: string;
}

/** At most one category and one of its sub-categories. Another press on the chosen one gives it up. */
export const CategoriesSingleSelectionFilter = memo(function CategoriesSingleSelectionFilter({
  selectedCategoryId,
  selectedSubCategoryId,
  onValueChange,
  ...section
}: CategoriesSingleSelectionFilterProps) {
  const chooseCategory = (id: number) =>
    onValueChange({ category: id === selectedCategoryId ? null : id, subCategory: null });
  const chooseSubCategory = (category: number, id: number) =>
    onValueChange({ category, subCategory: id === selectedSubCategoryId ? null : id });

  return (
    <CategoriesSection
      {...section}
      renderItem={(category) => (
        <CategoriesSingleSelectionItem
          {...category}
          key={category.id}
          isSelected={category.id === selectedCategoryId}
          onCategoryPressed={chooseCategory}
          onSubCategoryPressed={chooseSubCategory}
          subCategorySelectedId={selectedSubCategoryId}
        />
      )}
    />
  );
});
