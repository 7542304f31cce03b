import { type DimensionValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

export const { FAB_SIZE } = Metrics;

interface TRFabProps {
  onPress: () => void;
  /** Diameter. */
  size?: number;
  /** By default the company's. */
  backgroundColor?: string;
  iconName?: IconName;
  iconSize?: number;
  iconColor?: string;
  iconStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  // Any of these places the button over its parent. "left" and "right" are the sides where reading starts and ends.
  left?: number;
  right?: number | `${number}%`;
  top?: number;
  bottom?: number;
  zIndex?: number;
  removeShadow?: boolean;
  testID?: string;
  /** An icon alone says nothing to a screen reader. */
  accessibilityLabel: string;
}

function getPlace(...[start, end, top, bottom]: (DimensionValue | undefined)[]): ViewStyle | undefined {
  const isPlaced = [start, end, top, bottom].some((offset) => offset !== undefined);
  return isPlaced ? { position: 'absolute', start, end, top, bottom } : undefined;
}

/** The round button that floats above a screen. */
export function TRFab({
  onPress,
  size = FAB_SIZE,
  backgroundColor,
  iconName = 'fa-solid fa-question',
  iconSize = 24,
  iconColor = defaultColors.foundations.white,
  iconStyle,
  containerStyle,
  left,
  right,
  top,
  bottom,
  zIndex,
  removeShadow = false,
  testID,
  accessibilityLabel,
}: TRFabProps) {
  const { primary } = useCustomizationColors();
  return (
    <TRTouchableOpacity
      aria-label={accessibilityLabel}
      onPress={onPress}
      role="button"
      style={[
        styles.circle,
        { width: size, height: size, borderRadius: size / 2, backgroundColor: backgroundColor || primary },
        getPlace(left, right, top, bottom),
        zIndex ? { zIndex } : undefined,
        !removeShadow && Metrics.getElevation(),
        containerStyle,
      ]}
      testID={testID}
    >
      <TRIcon name={iconName} size={iconSize} color={iconColor} style={iconStyle} />
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', margin: Metrics.GRIDx2 },
});
