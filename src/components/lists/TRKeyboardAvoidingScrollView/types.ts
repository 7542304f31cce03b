import type { ComponentType, RefCallback } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

export interface FieldScrollViewProps extends ScrollViewProps {
  ref?: RefCallback<ScrollView>;
}

/** Scrolls the field in which somebody types into view above the keyboard. */
export type FieldScrollView = ComponentType<FieldScrollViewProps>;
