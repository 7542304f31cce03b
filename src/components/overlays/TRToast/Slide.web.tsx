import { StyleSheet, View } from 'react-native';
import { ENTERING, LEAVING } from './durations';
import type { SlideProps } from './types';

const PADDING = { top: 'paddingTop', bottom: 'paddingBottom' } as const;
const OUTSIDE = { top: '-100%', bottom: '100%' };

/** The browser's own animations: nothing is drawn anew while they run. */
export function Slide({ isVisible, edge, offset, drag, children }: SlideProps) {
  const { x, y } = drag ?? { x: 0, y: 0 };
  const place = isVisible ? [{ translateX: x }, { translateY: y }] : [{ translateY: OUTSIDE[edge] }];
  const time: object = { transitionDuration: drag ? '0s' : `${isVisible ? ENTERING : LEAVING}ms` };
  return (
    <View
      style={[
        styles.slide,
        { [edge]: 0, [PADDING[edge]]: offset, transform: place },
        styles.moving,
        time,
        isVisible && styles[edge],
      ]}
    >
      {children}
    </View>
  );
}

const createEntrance = (edge: keyof typeof OUTSIDE): object => ({
  animationDuration: `${ENTERING}ms`,
  animationTimingFunction: 'ease-out',
  animationKeyframes: { from: { transform: `translateY(${OUTSIDE[edge]})` } },
});

// A finger or the mouse moves the toast, and neither scrolls nor selects its text.
const moving: object = { transitionProperty: 'transform', touchAction: 'none', userSelect: 'none' };

const styles = StyleSheet.create({
  slide: { position: 'absolute', start: 0, end: 0, pointerEvents: 'box-none' },
  moving,
  top: createEntrance('top'),
  bottom: createEntrance('bottom'),
});
