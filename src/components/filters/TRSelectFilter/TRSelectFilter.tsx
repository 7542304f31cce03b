import { memo } from 'react';
import { View } from 'react-native';
import { TRPicker } from '@/components/fields/TRPicker/TRPicker';
import type { PickerItem } from '@/components/fields/TRPicker/types';
import { FilterTitle } from '@/components/filters/FilterTitle/FilterTitle';

interface TRSelectFilterProps {
  title: string;
  items: readonly PickerItem<string>[];
  selectedValue: string;
  onValueChange: (value: string) => void;
  testID?: string;
}

export const TRSelectFilter = memo(function TRSelectFilter({
  title,
  items,
  selectedValue,
  onValueChange,
  testID = 'select-filter',
}: TRSelectFilterProps) {
  const chosenLabel = items.find(({ value }) => value === selectedValue)?.label ?? '';
  return (
    <View role="group" aria-label={title} testID={testID}>
      <FilterTitle text={title} />
      <View testID={`${testID}-selected-value-${chosenLabel}`}>
        <TRPicker items={items} onValueChange={onValueChange} selectedValue={selectedValue} />
      </View>
    </View>
  );
});
