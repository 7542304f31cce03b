import { createContext, memo, type Ref, useContext } from 'react';
import { TouchableOpacity, type TouchableOpacityProps, type View } from 'react-native';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/types';
import { Metrics } from '@/theme/Metrics';

export type TRTouchableOpacityProps = TouchableProps<TouchableOpacityProps> & {
  ref?: Ref<View>;
  /** For one that others touch, as in a menu. Phones would give it the edge of the one before it. */
  hasNeighbours?: boolean;
};

/** What a long press does around here. What lies inside takes the finger, and would keep it from there. */
const HeldArea = createContext<TRTouchableOpacityProps['onLongPress']>(undefined);

/**
 * What is pressed in the kit. It dims, and takes presses up to 10 points beside it, unless it has neighbours. With a
 * long press alone it is an area that one reads, and whose links and buttons keep their own presses.
 */
export const TRTouchableOpacity = memo(function TRTouchableOpacity({
  useGestureHandler = false,
  hasNeighbours = false,
  role,
  onLongPress,
  children,
  style,
  ...props
}: TRTouchableOpacityProps) {
  const holdArea = useContext(HeldArea);
  const isArea = onLongPress !== undefined && !props.onPress;
  const hold = onLongPress ?? holdArea;
  const Touchable = useGestureHandler ? touchables.gestures.Opacity : TouchableOpacity;
  const touchable = (
    <Touchable
      activeOpacity={Metrics.ACTIVE_OPACITY}
      accessibilityRole={role}
      // Otherwise screen readers would take all that lies inside for one thing.
      accessible={!isArea}
      {...props}
      {...(hold && touchables.takeLongPress(hold, isArea))}
      hitSlop={hasNeighbours ? undefined : Metrics.HIT_SLOP}
      style={isArea ? [touchables.areaStyle, style] : style}
    >
      {!props.disabled && !hasNeighbours && touchables.pressArea}
      {children}
    </Touchable>
  );
  return isArea ? <HeldArea value={onLongPress}>{touchable}</HeldArea> : touchable;
});
