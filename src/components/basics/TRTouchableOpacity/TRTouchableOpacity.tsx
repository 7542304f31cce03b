import { memo, type Ref } from 'react';
import { TouchableOpacity, type TouchableOpacityProps, type View } from 'react-native';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/types';
import { Metrics } from '@/theme/Metrics';

export type TRTouchableOpacityProps = TouchableProps<TouchableOpacityProps> & { ref?: Ref<View> };

/** What is pressed in the kit. It dims, and takes presses up to 10 points beside it. */
export const TRTouchableOpacity = memo(function TRTouchableOpacity({
  useGestureHandler = false,
  role,
  onLongPress,
  children,
  ...props
}: TRTouchableOpacityProps) {
  const Touchable = useGestureHandler ? touchables.gestures.Opacity : TouchableOpacity;
  return (
    <Touchable
      activeOpacity={Metrics.ACTIVE_OPACITY}
      accessibilityRole={role}
      {...props}
      {...(onLongPress && touchables.takeLongPress(onLongPress))}
      hitSlop={Metrics.HIT_SLOP}
    >
      {!props.disabled && touchables.pressArea}
      {children}
    </Touchable>
  );
});
