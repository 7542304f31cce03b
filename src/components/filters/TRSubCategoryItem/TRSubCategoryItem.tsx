import { memo } from 'react';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
import { add, remove, type SelectionRule } from '@/components/fields/selection/rules';

interface TRSubCategoryItemProps {
  id: number;
  name: string;
  isSelected: boolean;
  onValueChange: (rule: SelectionRule<number>) => void;
}

export const TRSubCategoryItem = memo(function TRSubCategoryItem({
  id,
  name,
  isSelected,
  onValueChange,
}: TRSubCategoryItemProps) {
  return (
    <MarkedRow
      isSelected={isSelected}
      label={name}
      onPress={() => onValueChange(isSelected ? remove(id) : add(id))}
      role="checkbox"
      testID={`sub_category_${id}`}
    />
  );
});
