import { useEffect } from 'react';
import Animated, { useAnimatedProps, useAnimatedReaction, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { scheduleOnRN } from 'react-native-worklets';
import { DURATION, type RingProps } from './types';

const AnimatedCircle = Animated.createAnimatedComponent(Circle);

export function Ring({
  value,
  from,
  duration = DURATION,
  size,
  strokeWidth,
  backgroundColor,
  progressColor,
  onMove,
}: RingProps) {
  const current = useSharedValue(duration > 0 ? (from ?? 0) : value);
  const radius = (size - strokeWidth) / 2;
  const circumference = 2 * Math.PI * radius;

  useEffect(() => {
    if (from !== undefined) current.set(from);
    current.set(withTiming(value, { duration }));
  }, [current, value, from, duration]);

  useAnimatedReaction(
    () => (current.get() === value ? value : Math.round(current.get())),
    (shown, former) => {
      if (onMove && shown !== former) scheduleOnRN(onMove, shown);
    },
    [value, onMove],
  );

  const arcProps = useAnimatedProps(
    () => ({ strokeDashoffset: circumference * (1 - current.get() / 100) }),
    [circumference],
  );

  const circle = { cx: size / 2, cy: size / 2, r: radius, strokeWidth, fill: 'none' };
  return (
    <Svg width={size} height={size}>
      <Circle {...circle} stroke={backgroundColor} />
      <AnimatedCircle
        {...circle}
        animatedProps={arcProps}
        stroke={progressColor}
        strokeDasharray={circumference}
        strokeLinecap="round"
        transform={`rotate(-90 ${size / 2} ${size / 2})`}
      />
    </Svg>
  );
}
