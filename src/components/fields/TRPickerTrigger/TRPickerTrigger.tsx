import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import {
  TRTouchableOpacity,
  type TRTouchableOpacityProps,
} from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

export interface TRPickerTriggerProps extends Omit<TRTouchableOpacityProps, 'style' | 'children'> {
  label: string;
  /** Shows the label like a placeholder. */
  isDefaultValue?: boolean;
  iconName?: IconName;
  /** Shown in a badge unless it is 0. */
  number?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

const { default: accents, foundations, grey, transparent } = defaultColors;

/** What a closed select field looks like. */
export const TRPickerTrigger = memo(function TRPickerTrigger({
  label,
  disabled = false,
  isDefaultValue = false,
  iconName,
  number = 0,
  containerStyle,
  ...touchableProps
}: TRPickerTriggerProps) {
  const { primary } = useCustomizationColors();

  return (
    <TRTouchableOpacity
      role="button"
      testID="trigger_picker"
      {...touchableProps}
      disabled={disabled}
      style={[styles.pill, disabled && styles.disabled, containerStyle]}
    >
      <TRStyledText
        color={isDefaultValue ? grey.medium : accents.blue.secondary900}
        numberOfLines={1}
        style={styles.label}
      >
        {label}
      </TRStyledText>
      {number !== 0 && (
        <View style={[styles.badge, { backgroundColor: primary }]}>
          <TRStyledText type="s" color={foundations.white}>
            {number}
          </TRStyledText>
        </View>
      )}
      {iconName && <TRIcon name={iconName} size={Metrics.GRIDx3} color={grey.medium} style={styles.icon} />}
    </TRTouchableOpacity>
  );
});

const BADGE_SIZE = Metrics.GRIDx3 + 3;

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    height: Metrics.INPUT_HEIGHT,
    paddingHorizontal: Metrics.GRIDx3,
    borderRadius: Metrics.INPUT_HEIGHT / 2,
    borderWidth: 1,
    borderColor: transparent,
    backgroundColor: foundations.background,
  },
  disabled: { opacity: Metrics.DISABLED_OPACITY },
  label: { flex: 1 },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: BADGE_SIZE,
    height: BADGE_SIZE,
    borderRadius: BADGE_SIZE / 2,
  },
  icon: { marginStart: Metrics.GRIDx1 },
});
