import { LinearGradient } from 'expo-linear-gradient';
import { memo, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { Knob } from '@/components/fields/TRToggleSwitch/Knob';
import { isRTLMode } from '@/i18n/direction';
import { toCapitals } from '@/i18n/letterCase';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface TRSwitchMenuProps {
  items: readonly string[];
  menuWidth: number;
  menuHeight?: number;
  /** Of the selected item. A press does not move the switch: its owner does. */
  position?: number;
  onPress: (index: number) => void;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Milliseconds that the thumb slides, and until its new label takes the other colour. */
const SLIDE = 300;
const BEFORE_COLORS = 50;
const BORDER = 1;

/** The position whose label is the light one: it follows when the thumb is on its way. */
function useLabelledPosition(position: number): number {
  const [labelled, setLabelled] = useState(position);
  useEffect(() => {
    const timer = setTimeout(() => setLabelled(position), BEFORE_COLORS);
    return () => clearTimeout(timer);
  }, [position]);
  return labelled;
}

/** A few choices in one pill, with a thumb that slides to the selected one. */
export const TRSwitchMenu = memo(function TRSwitchMenu({
  items,
  menuWidth,
  menuHeight = 45,
  position = 0,
  onPress,
  containerStyle,
  testID = 'switch-menu',
}: TRSwitchMenuProps) {
  const { primary, primaryLight, useGradient } = useCustomizationColors();
  const labelled = useLabelledPosition(position);
  const width = (menuWidth - 2 * BORDER) / items.length;
  const borderRadius = menuHeight / 2;

  return (
    <View
      role="radiogroup"
      style={[styles.frame, { width: menuWidth, minHeight: menuHeight, borderRadius }, containerStyle]}
    >
      <Knob
        offset={width * position * (isRTLMode() ? -1 : 1)}
        duration={SLIDE}
        startsSliding={false}
        useNativeDriver
        style={[styles.thumb, { width, borderRadius, backgroundColor: primary }]}
      >
        {useGradient && (
          <LinearGradient colors={[primary, primaryLight]} start={LEFT} end={RIGHT} style={StyleSheet.absoluteFill} />
        )}
      </Knob>
      {items.map((item, index) => (
        <TRTouchableOpacity
          hasNeighbours
          key={item}
          role="radio"
          aria-checked={index === position}
          aria-label={item}
          onPress={() => onPress(index)}
          style={[styles.item, { width }]}
          testID={`${testID}-${index}`}
        >
          <TRStyledText
            type={device.isTablet() ? 'largeButton' : 'sBold'}
            align="center"
            numberOfLines={2}
            fits
            color={index === labelled ? defaultColors.foundations.white : primary}
          >
            {toCapitals(item)}
          </TRStyledText>
        </TRTouchableOpacity>
      ))}
    </View>
  );
});

const LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0 };

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignSelf: 'center',
    borderWidth: BORDER,
    borderColor: defaultColors.foundations.outlineCards,
    backgroundColor: defaultColors.foundations.white,
  },
  thumb: { position: 'absolute', start: 0, top: 0, bottom: 0, overflow: 'hidden' },
  item: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: Metrics.GRIDx1,
    paddingHorizontal: Metrics.GRIDx2,
  },
});
