import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CircularProgress } from '@/components/basics/CircularProgress/CircularProgress';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText, type TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { toCapitals } from '@/i18n/letterCase';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

export interface TRButtonProps {
  /** Filled, or outlined on a transparent ground. */
  type?: 'full' | 'wire';
  /** Shown in capitals. */
  text?: string;
  /** For screen readers. By default the text. */
  'aria-label'?: string;
  onPress?: () => void;
  disabled?: boolean;
  /** Shows a spinner in place of icon and label, and ignores presses. */
  isLoading?: boolean;
  /** Percent. Above 0 a ring takes the place of the label. */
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

export function TRButton({
  type = 'full',
  text = '',
  'aria-label': label = text,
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
  const hasProgress = progress > 0;
  const isFull = type === 'full' && !hasProgress;
  const base = color || primary;
  const labelColor = isFull ? defaultColors.foundations.white : base;

  return (
    <TRTouchableOpacity
      accessible
      aria-busy={isLoading || hasProgress}
      aria-label={label || undefined}
      disabled={disabled || isLoading}
      onPress={onPress}
      role="button"
      style={[disabled && styles.disabled, style]}
      testID={testID}
    >
      <View
        style={[
          styles.pill,
          isFull ? { ...highContrast.hiddenEdge, backgroundColor: base } : { borderWidth: 1, borderColor: primary },
          iconPosition === 'right' && styles.reversed,
          styleButtonContainer,
        ]}
      >
        {isFull && useGradient && base === primary && (
          <LinearGradient colors={[base, primaryLight]} start={LEFT} end={RIGHT} style={styles.gradient} />
        )}
        {iconName && !isLoading && (
          <TRIcon
            name={iconName}
            size={iconSize}
            color={iconColor || labelColor}
            style={isIconFlipped && styles.flipped}
          />
        )}
        {!hasProgress && !isLoading && (
          <TRStyledText type="largeButton" align="center" color={labelColor} style={styles.label} {...buttonTextProps}>
            {toCapitals(text)}
          </TRStyledText>
        )}
        {hasProgress && (
          <CircularProgress percentage={progress} size={26} strokeWidth={4} progressColor={primary} showText={false} />
        )}
        {isLoading && !hasProgress && <TRActivityIndicator color={labelColor} />}
        {children}
      </View>
    </TRTouchableOpacity>
  );
}

const LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0 };

const RADIUS = Metrics.BUTTON_HEIGHT / 2;

const styles = StyleSheet.create({
  disabled: { opacity: 0.8 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.GRIDx2,
    minHeight: Metrics.BUTTON_HEIGHT,
    paddingHorizontal: Metrics.GRIDx4,
    paddingVertical: Metrics.GRIDx1,
    borderRadius: RADIUS,
  },
  reversed: { flexDirection: 'row-reverse' },
  gradient: { ...StyleSheet.absoluteFill, borderRadius: RADIUS },
  flipped: { transform: [{ scaleX: -1 }] },
  label: { flexShrink: 1 },
});
