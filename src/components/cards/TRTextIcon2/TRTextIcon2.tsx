import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { device } from '@/platform/device';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

export interface TRTextIcon2Props {
  title: string;
  iconName: IconName;
  /** By default the company's. */
  color?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A text that looks like a link, behind its icon. */
export const TRTextIcon2 = memo(function TRTextIcon2({ title, iconName, color, containerStyle }: TRTextIcon2Props) {
  const { primary } = useCustomizationColors();
  const shown = color ?? primary;
  return (
    <View style={[styles.row, containerStyle]}>
      <TRIcon name={iconName} size={device.isTablet() ? 22 : 17} color={shown} />
      <TRStyledText type="link2" color={shown} style={styles.title}>
        {title}
      </TRStyledText>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx3 },
  // Names of files are often one long word.
  title: { flex: 1, minWidth: 0 },
});
