/*
 * Draws a text entry with an optional label and a style that follows its focus. The caller's focus
 * handlers go into useFocusState, which gives back the present state and the props that track it.
 * A generated id ties the entry to its visible label.
 */
import { useId } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { FormLabel } from '@/components/fields/FormLabel/FormLabel';
import { useFocusState } from '@/components/fields/TRTextInput/useFocusState';
import { TextEntry } from '@/platform/textFields';
import type { TextEntryProps } from '@/platform/textFields/types';
import { defaultColors } from '@/theme/colors';

export interface LabelledFieldProps extends TextEntryProps {
  label?: string;
}

interface FormFieldProps extends Omit<LabelledFieldProps, 'style'> {
  /**
   * Replaces the plain style prop, and is called at each render with the present focus.
   */
  getStyle: (isFocused: boolean) => StyleProp<TextStyle>;
}

const { grey, transparent } = defaultColors;

/** What the text fields of a form have in common. */
export function FormField({ label, getStyle, onFocus, onBlur, ...props }: FormFieldProps) {
  const { regular } = useFontStyles();
  const [isFocused, focusTracking] = useFocusState({ onFocus, onBlur });
  const labelId = useId();

  // The order of the props matters: a caller can replace the two aria values above the spread, but
  // not the focus tracking or anything after it. An empty label draws nothing, and the placeholder
  // is spoken in its place.
  return (
    <>
      {label ? <FormLabel label={label} nativeID={labelId} /> : null}
      <TextEntry
        aria-label={label || props.placeholder}
        aria-labelledby={label ? labelId : undefined}
        {...props}
        {...focusTracking}
        allowFontScaling={false}
        placeholderTextColor={grey.light}
        selectionColor={grey.medium}
        style={[regular, getStyle(isFocused)]}
        underlineColorAndroid={transparent}
      />
    </>
  );
}
