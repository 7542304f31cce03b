import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRActivityIndicator } from '@/components/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/TRIcon/TRIcon';
import { TRStyledText, type TRStyledTextProps } from '@/components/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/TRTouchableOpacity/TRTouchableOpacity';
import { toCapitals } from '@/i18n/letterCase';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

export interface TRButtonProps {
  /** Filled, or outlined on a transparent ground. */
  type?: 'full' | 'wire';
  text?: string;
  onPress?: () => void;
  disabled?: boolean;
  /** Shows a spinner in place of icon and label, and ignores presses. */
  isLoading?: boolean;
  /** Percent. Above 0 a ring takes the label's place. */
  progress?: number;
  /** By default the company's. */
  color?: string;
  iconName?: IconName;
  iconSize?: number;
  /** By default the label's. */
  iconColor?: string;
  /** "left" is the side where reading starts. */
  iconPosition?: 'left' | 'right';
  isIconFlipped?: boolean;
  /** Of the pressable box around the button. */
  style?: StyleProp<ViewStyle>;
  styleButtonContainer?: StyleProp<ViewStyle>;
  buttonTextProps?: Partial<TRStyledTextProps>;
  testID?: string;
  children?: ReactNode;
}

const { transparent, foundations } = defaultColors;

export function TRButton({
  type = 'full',
  text = '',
  onPress,
  disabled = false,
  isLoading = false,
  progress = 0,
  color,
  iconName,
  iconSize = 20,
  iconColor,
  iconPosition = 'left',
  isIconFlipped = false,
  style,
  styleButtonContainer,
  buttonTextProps,
  testID,
  children,
}: TRButtonProps) {
  const { primary, primaryLight, useGradient } = useCustomizationColors();
  const isWire = type === 'wire' || progress > 0;
  const base = color || primary;
  const labelColor = isWire ? base : foundations.white;
  const end = useGradient && base === primary ? primaryLight : base;

  return (
    <TRTouchableOpacity
      accessible
      role="button"
      aria-label={text}
      disabled={disabled || isLoading}
      onPress={onPress}
      style={[disabled && styles.disabled, style]}
      testID={testID}
    >
      <LinearGradient
        colors={isWire ? [transparent, transparent] : [base, end]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={[
          styles.box,
          isWire && { borderWidth: 1, borderColor: primary },
          iconPosition === 'right' && styles.reversed,
          styleButtonContainer,
        ]}
      >
        {iconName && !isLoading && (
          <View style={isIconFlipped && styles.flipped}>
            <TRIcon name={iconName} size={iconSize} color={iconColor ?? labelColor} />
          </View>
        )}
        {progress <= 0 && !isLoading && (
          <TRStyledText type="largeButton" align="center" color={labelColor} {...buttonTextProps}>
            {toCapitals(text)}
          </TRStyledText>
        )}
        {isLoading && <TRActivityIndicator color={labelColor} />}
        {children}
      </LinearGradient>
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.8 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: Metrics.BUTTON_HEIGHT,
    borderRadius: Metrics.BUTTON_HEIGHT / 2,
  },
  reversed: { flexDirection: 'row-reverse' },
  flipped: { transform: [{ scaleX: -1 }] },
});
