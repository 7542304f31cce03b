import { memo } from 'react';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';

interface SubCategoriesSingleSelectionItemProps {
  id: number;
  name: string;
  isSelected: boolean;
  onPress: () => void;
}

export const SubCategoriesSingleSelectionItem = memo(function SubCategoriesSingleSelectionItem({
  id,
  name,
  isSelected,
  onPress,
}: SubCategoriesSingleSelectionItemProps) {
  return (
    <MarkedRow isSelected={isSelected} label={name} onPress={onPress} role="radio" testID={`sub_category_${id}`} />
  );
});
