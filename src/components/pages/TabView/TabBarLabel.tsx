import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRNotificationNumber } from '@/components/status/TRNotificationNumber/TRNotificationNumber';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import type { TabRoute } from './types';

interface TabBarLabelProps {
  route: TabRoute;
  focused?: boolean;
  labelColor?: string;
}

export const TabBarLabel = memo(function TabBarLabel({ route, focused = false, labelColor }: TabBarLabelProps) {
  const { primary } = useCustomizationColors();
  const { key, title, testID = key, icon, badge, fontFamily } = route;
  const color = focused ? labelColor || primary : defaultColors.grey.medium;

  return (
    <View style={styles.row} testID={`${testID}_tab_button`}>
      {icon && <TRIcon name={icon} color={color} style={styles.icon} />}
      <TRStyledText
        type="tab"
        align="center"
        numberOfLines={2}
        fits
        color={color}
        fontFamily={fontFamily}
        style={[styles.title, !badge && styles.loneTitle]}
      >
        {title}
      </TRStyledText>
      <TRNotificationNumber
        number={badge}
        size={24}
        maxNumber={9}
        fontType="xsSemiBold"
        containerStyle={styles.badge}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  icon: { marginEnd: Spacing.SMALLER_PADDING },
  title: { flexShrink: 1 },
  loneTitle: { marginHorizontal: Metrics.GRIDx1 / 2 },
  badge: { marginStart: Metrics.GRIDx2 - 1, zIndex: 1 },
});
