import { memo } from 'react';
import { View } from 'react-native';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
import { FilterTitle } from '@/components/filters/FilterTitle/FilterTitle';
import { Metrics } from '@/theme/Metrics';

interface TRCheckBoxFilterProps {
  title: string;
  /** Beside the box. */
  text: string;
  isSelected?: boolean;
  /** The row was pressed. The owner changes `isSelected`. */
  onValueChange: () => void;
}

export const TRCheckBoxFilter = memo(function TRCheckBoxFilter({
  title,
  text,
  isSelected = false,
  onValueChange,
}: TRCheckBoxFilterProps) {
  return (
    <View>
      <FilterTitle text={title} />
      <MarkedRow
        activeOpacity={Metrics.ACTIVE_OPACITY}
        isSelected={isSelected}
        label={text}
        onPress={onValueChange}
        role="checkbox"
        testID="checkbox_filter"
      />
    </View>
  );
});
