import { memo } from 'react';
import { Animated, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { isRTLMode } from '@/i18n/direction';
import { useCustomizationColors } from '@/modules/customization/selectors';

interface TRSlidingDotProps {
  /** How far the pager has scrolled; a page counts as one width of the window. */
  scrollX: Animated.Value | Animated.AnimatedInterpolation<number>;
  /** One dot each. */
  data: readonly unknown[];
  dotSize?: number;
  /** On each side of a dot. */
  marginHorizontal?: number;
  /** Goes over the row's own place. */
  containerStyle?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
  slidingIndicatorStyle?: StyleProp<ViewStyle>;
}

/** The dots of a pager, with a stronger one that slides to the page in view. */
export const TRSlidingDot = memo(function TRSlidingDot({
  scrollX,
  data,
  dotSize = 8,
  marginHorizontal = 4,
  containerStyle,
  dotStyle,
  slidingIndicatorStyle,
}: TRSlidingDotProps) {
  const { primary } = useCustomizationColors();
  const { width } = useWindowDimensions();

  const dot = {
    width: dotSize,
    height: dotSize,
    marginHorizontal,
    borderRadius: dotSize / 2,
    backgroundColor: primary,
  };
  const direction = isRTLMode() ? -1 : 1;
  const translateX = scrollX.interpolate({
    inputRange: [-width, 0, width],
    outputRange: [2 * marginHorizontal - dotSize, 0, dotSize + 2 * marginHorizontal].map((way) => direction * way),
  });

  return (
    <View style={[styles.place, containerStyle]}>
      <View style={styles.row}>
        {data.map((_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: all dots are alike.
          <View key={index} style={[dot, styles.page, dotStyle]} />
        ))}
        <Animated.View
          style={[dot, styles.indicator, slidingIndicatorStyle, { transform: [{ translateX }] }]}
          testID="sliding_dot_indicator"
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  place: { position: 'absolute', start: 0, end: 0, bottom: 30, alignItems: 'center', pointerEvents: 'none' },
  row: { flexDirection: 'row' },
  page: { opacity: 0.4 },
  indicator: { position: 'absolute', start: 0, zIndex: 99 },
});
