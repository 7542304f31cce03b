import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { FieldScrollView } from './FieldScrollView';
import type { FieldScrollViewProps } from './types';

interface TRKeyboardAvoidingScrollViewProps {
  scrollViewProps?: FieldScrollViewProps;
  children?: ReactNode;
  /** Of the box around the children. */
  style?: StyleProp<ViewStyle>;
}

/** Holds the fields of a form. */
export const TRKeyboardAvoidingScrollView = ({
  scrollViewProps = {},
  children,
  style,
}: TRKeyboardAvoidingScrollViewProps) => (
  <FieldScrollView
    keyboardShouldPersistTaps="handled"
    showsHorizontalScrollIndicator={false}
    showsVerticalScrollIndicator={false}
    {...scrollViewProps}
  >
    <View style={style}>{children}</View>
  </FieldScrollView>
);
