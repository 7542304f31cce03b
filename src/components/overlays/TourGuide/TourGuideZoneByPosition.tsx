/*
 * Puts a tour zone at given coordinates of its parent rather than around a child. What describes
 * the step passes unchanged to `TourGuideZone`, while size and position become the style of an
 * absolutely positioned zone, inside a cover that fills the parent.
 */
import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TourGuideZone, type TourGuideZoneProps } from './TourGuideZone';

export interface TourGuideZoneByPositionProps
  extends Pick<
    TourGuideZoneProps,
    'zone' | 'tourKey' | 'shape' | 'keepTooltipPosition' | 'tooltipBottomOffset' | 'borderRadiusObject' | 'text'
  > {
  /** Nothing is drawn without it. */
  isTourGuide?: boolean;
  width?: DimensionValue;
  height?: DimensionValue;
  top?: DimensionValue;
  bottom?: DimensionValue;
  /** The side where reading starts. */
  left?: DimensionValue;
  /**
   * Becomes `end`, as `left` becomes `start`, so the two swap sides in a right-to-left layout.
   */
  right?: DimensionValue;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A zone around nothing, somewhere in its parent. */
export function TourGuideZoneByPosition({
  isTourGuide = false,
  width,
  height,
  top,
  bottom,
  left,
  right,
  containerStyle,
  ...zone
}: TourGuideZoneByPositionProps) {
  if (!isTourGuide) return null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.cover, containerStyle]}>
      <TourGuideZone {...zone} style={[styles.zone, { width, height, top, bottom, start: left, end: right }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { pointerEvents: 'none' },
  zone: { position: 'absolute' },
});
