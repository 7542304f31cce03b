import type { ComponentType, Ref } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

export type AnyScrollView = ComponentType<ScrollViewProps & { ref?: Ref<ScrollView> }>;

export interface ScrollViews {
  plain: AnyScrollView;
  /** For places inside of views whose gestures the gesture system handles. */
  gestures: AnyScrollView;
}
