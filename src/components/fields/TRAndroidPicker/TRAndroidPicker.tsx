/*
 * Lays an invisible system list over a field and translates between the values of the items and
 * the positions that the list works with.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { PickerFieldProps } from '@/components/fields/TRPicker/types';
import { SystemList } from '@/platform/systemList';

interface TRAndroidPickerProps extends Omit<PickerFieldProps, 'ref' | 'trigger'> {
  onFocus?: () => void;
  onBlur?: () => void;
}

/** Takes every touch on what lies beneath it, and shows nothing but its list. */
export const TRAndroidPicker = memo(function TRAndroidPicker({
  items,
  selectedValue,
  onValueChange,
  isEnabled,
  hasError,
  spokenLabel,
  onFocus,
  onBlur,
}: TRAndroidPickerProps) {
  // It is -1 when no item has the selected value, and hasNone tells the list so. Of items with
  // equal values the first counts.
  const position = items.findIndex(({ value }) => value === selectedValue);
  const pick = (picked: number) => {
    // A position without an item, such as -1, gives undefined and is ignored.
    const item = items[picked];
    if (item) onValueChange(item.value);
  };

  return (
    <SystemList
      hasError={hasError}
      hasNone={position === -1}
      isEnabled={isEnabled}
      label={spokenLabel}
      labels={items.map(({ label }) => label)}
      onBlur={onBlur}
      onFocus={onFocus}
      onPick={pick}
      position={position}
      style={styles.overlay}
      testID="general_picker"
    />
  );
});

/**
 * With an opacity of 0 the list is not seen but still lies over its whole parent, whose size
 * therefore sets the area that takes touches.
 */
const styles = StyleSheet.create({
  overlay: { position: 'absolute', start: 0, top: 0, width: '100%', height: '100%', opacity: 0 },
});
