import { memo, type Ref } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';
import { scrollViews } from './scrollViews';

interface TRScrollViewProps extends ScrollViewProps {
  ref?: Ref<ScrollView>;
  /** For places inside of views whose gestures the gesture system handles, such as sheets. */
  useGestureHandler?: boolean;
}

export const TRScrollView = memo(function TRScrollView({
  useGestureHandler = false,
  accessibilityRole: _,
  ...props
}: TRScrollViewProps) {
  const View = useGestureHandler ? scrollViews.gestures : scrollViews.plain;
  return <View {...props} />;
});
