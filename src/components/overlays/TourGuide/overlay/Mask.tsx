import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { firstMaskPath, type MaskHole, svgMaskPathMorph } from './maskPath';
import type { Size } from './types';

interface MaskProps {
  size: Size;
  /** None while it is not known where in a window of this size. */
  hole?: MaskHole;
  color: string;
  /** Milliseconds that the hole moves. */
  duration: number;
  easing: (progress: number) => number;
}

/** Dims all but the hole, which moves to wherever it is next. */
export function Mask({ size, hole, color, duration, easing }: MaskProps) {
  const [firstPath] = useState(() => firstMaskPath(size));
  const path = useRef<Path>(null);
  const drawn = useRef(firstPath);
  const [opacity] = useState(() => new Animated.Value(0));

  useEffect(() => {
    // Drawing the component anew for every frame would take too long. Browsers look for it in the style.
    const draw = (d: string) => {
      drawn.current = d;
      const data = { d, style: { d } };
      path.current?.setNativeProps(data);
    };
    if (!hole) return draw(firstMaskPath(size));

    const morph = svgMaskPathMorph(drawn.current, hole);
    const progress = new Animated.Value(0);
    progress.addListener(({ value }) => draw(morph(value)));
    const options = { toValue: 1, duration, easing, useNativeDriver: false };
    const moving = Animated.parallel([Animated.timing(progress, options), Animated.timing(opacity, options)]);
    moving.start();
    return () => moving.stop();
  }, [hole, size, duration, easing, opacity]);

  return (
    <Animated.View style={[StyleSheet.absoluteFill, styles.mask, { opacity }]}>
      <Svg width={size.width} height={size.height}>
        <Path ref={path} d={firstPath} fill={color} fillRule="evenodd" />
      </Svg>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ mask: { pointerEvents: 'none' } });
