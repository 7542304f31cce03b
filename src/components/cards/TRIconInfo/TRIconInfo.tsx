import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface TRIconInfoProps {
  iconName: IconName;
  text: string;
  /** 0 shows all of them. */
  numberOfLines?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

const isTablet = device.isTablet();
const { medium } = defaultColors.grey;

/** One figure with its icon: above it on phones, before it on tablets. */
export const TRIconInfo = memo(function TRIconInfo({
  iconName,
  text,
  numberOfLines = 0,
  containerStyle,
}: TRIconInfoProps) {
  return (
    <View style={[styles.box, containerStyle]}>
      <TRIcon name={iconName} size={isTablet ? 24 : 17} color={medium} />
      <TRStyledText align="center" color={medium} numberOfLines={numberOfLines} useDefaultLineHeight fits>
        {text}
      </TRStyledText>
    </View>
  );
});

const styles = StyleSheet.create({
  box: {
    flexDirection: isTablet ? 'row' : 'column',
    alignItems: 'center',
    gap: isTablet ? Spacing.SMALLER_PADDING : 1.4 * Metrics.GRIDx1,
  },
});
