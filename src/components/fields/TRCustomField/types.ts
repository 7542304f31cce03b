import type { StyleProp, ViewStyle } from 'react-native';

/** What a form gives every field that a company has thought up. */
export interface CustomFieldProps<Value> {
  label: string;
  value: Value;
  setValue: (value: Value) => void;
  hasError?: boolean;
  disabled?: boolean;
  editable?: boolean;
  /** Of a text. */
  selectTextOnFocus?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}
