import { memo, type Ref } from 'react';
import { TouchableOpacity, type TouchableOpacityProps, type View } from 'react-native';
import { Metrics } from '@/theme/Metrics';

export interface TRTouchableOpacityProps extends TouchableOpacityProps {
  ref?: Ref<View>;
  /** For areas inside of views whose gestures the gesture system handles. */
  useGestureHandler?: boolean;
}

export const TRTouchableOpacity = memo(function TRTouchableOpacity({
  useGestureHandler = false,
  ...props
}: TRTouchableOpacityProps) {
  return <TouchableOpacity activeOpacity={Metrics.ACTIVE_OPACITY} {...props} hitSlop={Metrics.HIT_SLOP} />;
});
