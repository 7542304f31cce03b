import { useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRAndroidPicker } from '@/components/fields/TRAndroidPicker/TRAndroidPicker';
import { TRPickerTrigger } from '@/components/fields/TRPickerTrigger/TRPickerTrigger';
import { focus } from '@/platform/focus';
import { defaultColors } from '@/theme/colors';
import type { PickerFieldProps } from './types';

/** The system's list lies invisibly over the whole field and opens in its own way. */
export function PickerField({ ref, trigger, ...list }: PickerFieldProps) {
  const [isFocused, setFocused] = useState(false);
  // Neither Android nor a browser opens the list for anybody but the user.
  useImperativeHandle(ref, () => ({ display: () => undefined }));

  return (
    <>
      <View {...focus.coveredProps}>
        <TRPickerTrigger {...trigger} containerStyle={[isFocused && styles.focused, trigger.containerStyle]} />
      </View>
      <TRAndroidPicker {...list} onFocus={() => setFocused(true)} onBlur={() => setFocused(false)} />
    </>
  );
}

const { foundations, grey } = defaultColors;

const styles = StyleSheet.create({
  focused: { borderColor: grey.medium, backgroundColor: foundations.white },
});
