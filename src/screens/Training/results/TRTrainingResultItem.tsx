import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface TRTrainingResultItemProps {
  data: string | number;
  description: string;
  extraDescription?: string;
  iconName: IconName;
  containerStyle?: StyleProp<ViewStyle>;
}

const isTablet = device.isTablet();

/** One figure, with what it means. */
export const TRTrainingResultItem = memo(function TRTrainingResultItem({
  data,
  description,
  extraDescription,
  iconName,
  containerStyle,
}: TRTrainingResultItemProps) {
  const { primary } = useCustomizationColors();
  return (
    <View style={[styles.row, containerStyle]}>
      <View style={styles.disc}>
        <TRIcon name={iconName} size={isTablet ? 25 : 20} color={primary} />
      </View>
      <View style={styles.texts}>
        <TRStyledText type="semiBold" fits>
          {description}
        </TRStyledText>
        {extraDescription && (
          <TRStyledText type="sLight" color={defaultColors.grey.medium} fits style={styles.extra}>
            {extraDescription}
          </TRStyledText>
        )}
      </View>
      <TRStyledText type="bold" align="center" color={primary} fits style={styles.data}>
        {data}
      </TRStyledText>
    </View>
  );
});

const DISC = isTablet ? 60 : 50;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: isTablet ? Metrics.GRIDx3 : Metrics.GRIDx2,
    paddingHorizontal: isTablet ? 32 : Spacing.NORMAL_PADDING,
    paddingVertical: isTablet ? 24 : Spacing.NORMAL_PADDING,
  },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
    backgroundColor: defaultColors.foundations.background,
  },
  texts: { flex: 1 },
  extra: { width: '90%' },
  // Wide enough for hours, minutes and seconds.
  data: { maxWidth: '40%' },
});
