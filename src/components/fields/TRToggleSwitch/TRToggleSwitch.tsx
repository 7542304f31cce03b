import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import {
  TRTouchableOpacity,
  type TRTouchableOpacityProps,
} from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { isRTLMode } from '@/i18n/direction';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { Knob } from './Knob';

interface TRToggleSwitchProps extends Pick<TRTouchableOpacityProps, 'aria-label' | 'hitSlop' | 'testID'> {
  isOn: boolean;
  /** Called with the opposite of `isOn`. The knob waits for the owner to change that. */
  onToggle?: (isOn: boolean) => void;
  size?: 'small' | 'medium' | 'large';
  disabled?: boolean;
  label?: string;
  /** "left" is the side where reading starts. */
  labelPosition?: 'left' | 'right';
  labelStyle?: StyleProp<TextStyle>;
  /** While on, by default the company's colour. */
  trackColor?: { true?: string; false?: string };
  circleColor?: string;
  /** Drawn on the knob. */
  icon?: ReactNode;
  thumbOnStyle?: StyleProp<ViewStyle>;
  thumbOffStyle?: StyleProp<ViewStyle>;
  trackOnStyle?: StyleProp<ViewStyle>;
  trackOffStyle?: StyleProp<ViewStyle>;
  /** Milliseconds. */
  animationSpeed?: number;
  useNativeDriver?: boolean;
  disableFirstAnimation?: boolean;
  /** Shows a spinner in place of the whole switch. */
  shouldRenderLoader?: boolean;
}

const { black, foundations, grey } = defaultColors;

/** `way` is how far the knob stands from its place when the switch is on. */
const SIZES = {
  small: { width: 40, padding: 10, knob: 15, way: 18 },
  medium: { width: 46, padding: 12, knob: 18, way: 20 },
  large: { width: 70, padding: 20, knob: 30, way: 32 },
};

/** All that high contrast leaves of the track. */
const EDGE = 1;

/** In points to the right, in both directions of reading. */
function getOffset(isOn: boolean, way: number): number {
  if (!isOn) return -1;
  return isRTLMode() ? -way : way;
}

export const TRToggleSwitch = memo(function TRToggleSwitch({
  isOn = false,
  onToggle,
  size = 'medium',
  disabled = false,
  label = '',
  labelPosition = 'left',
  labelStyle,
  trackColor = { false: grey.medium },
  circleColor = foundations.white,
  icon,
  thumbOnStyle,
  thumbOffStyle,
  trackOnStyle,
  trackOffStyle,
  animationSpeed = 300,
  useNativeDriver = true,
  disableFirstAnimation = false,
  shouldRenderLoader = false,
  ...touchableProps
}: TRToggleSwitchProps) {
  const { primary } = useCustomizationColors();
  if (shouldRenderLoader) return <TRLoader />;

  const { width, padding, knob, way } = SIZES[size] ?? SIZES.medium;
  const backgroundColor = isOn ? (trackColor.true ?? primary) : trackColor.false;
  const caption = label ? <TRStyledText style={[styles.caption, labelStyle]}>{label}</TRStyledText> : null;

  return (
    <View style={styles.row}>
      {labelPosition === 'left' && caption}
      <TRTouchableOpacity
        activeOpacity={0.8}
        aria-checked={isOn}
        aria-label={label}
        testID="toggle_switch"
        {...touchableProps}
        disabled={disabled}
        onPress={() => onToggle?.(!isOn)}
        role="switch"
        style={[
          styles.track,
          { width, padding: padding - EDGE, borderColor: backgroundColor, backgroundColor },
          disabled && styles.disabled,
          isOn ? trackOnStyle : trackOffStyle,
        ]}
      >
        <Knob
          duration={animationSpeed}
          offset={getOffset(isOn, way)}
          startsSliding={!disableFirstAnimation}
          style={[
            styles.knob,
            { width: knob, height: knob, borderRadius: knob / 2, backgroundColor: circleColor },
            !disabled && styles.shadow,
            isOn ? thumbOnStyle : thumbOffStyle,
          ]}
          useNativeDriver={useNativeDriver}
        >
          {icon}
        </Knob>
      </TRTouchableOpacity>
      {labelPosition === 'right' && caption}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  caption: { marginHorizontal: 10 },
  track: { justifyContent: 'center', borderWidth: EDGE, borderRadius: 20 },
  disabled: { opacity: 0.4 },
  knob: {
    ...highContrast.hiddenEdge,
    position: 'absolute',
    start: 0,
    margin: 4 - EDGE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  shadow: {
    shadowColor: black,
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.2,
    shadowRadius: 2.5,
    elevation: 1.5,
  },
});
