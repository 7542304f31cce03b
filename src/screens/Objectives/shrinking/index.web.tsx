import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ShrinkingProps } from './types';

/** The toolkit would draw each view anew for every point that a list moves. */
export function Shrinking({
  by,
  rise = 0,
  scale = 1,
  scaleY = scale,
  isFading = false,
  style,
  ...view
}: ShrinkingProps) {
  const box = useRef<View>(null);
  useLayoutEffect(() => {
    const element: unknown = box.current;
    if (!(element instanceof HTMLElement)) return;
    const shrink = () => {
      const share = by.get();
      const scales = [scale, scaleY].map((small) => 1 - share * (1 - small));
      element.style.transform = `translateY(${-share * rise}px) scale(${scales})`;
      if (isFading) element.style.opacity = String(1 - share);
    };
    shrink();
    return by.subscribe(shrink);
  }, [by, rise, scale, scaleY, isFading]);
  return <View {...view} ref={box} style={[styles.box, style]} />;
}

const styles = StyleSheet.create({ box: { transformOrigin: 'top' } });
