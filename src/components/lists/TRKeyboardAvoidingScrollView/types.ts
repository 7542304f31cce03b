import type { ComponentType } from 'react';
import type { ScrollViewProps } from 'react-native';

/** Scrolls the field in which somebody types into view above the keyboard. */
export type FieldScrollView = ComponentType<ScrollViewProps>;
