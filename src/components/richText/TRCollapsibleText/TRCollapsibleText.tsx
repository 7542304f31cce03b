import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { Metrics } from '@/theme/Metrics';

interface TRCollapsibleTextProps {
  display: boolean;
  /** The list above is shortened. */
  collapsed: boolean;
  onPress: () => void;
  showMoreText?: string;
  showLessText?: string;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Under a shortened list: shows all of it, and less of it again. */
export const TRCollapsibleText = memo(function TRCollapsibleText({
  display,
  collapsed,
  onPress,
  showMoreText = '',
  showLessText = '',
  containerStyle,
  testID = 'collapsible_text',
}: TRCollapsibleTextProps) {
  const { primary } = useCustomizationColors();
  if (!display) return null;

  return (
    <TRTouchableOpacity
      aria-expanded={!collapsed}
      onPress={onPress}
      role="button"
      style={[styles.row, containerStyle]}
      testID={testID}
    >
      <TRStyledText type="bold" align="center" color={primary} style={styles.text}>
        {collapsed ? showMoreText || t('see_more') : showLessText || t('show_less')}
      </TRStyledText>
      <TRIcon name={collapsed ? 'fa-solid fa-chevron-down' : 'fa-solid fa-chevron-up'} color={primary} />
    </TRTouchableOpacity>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Metrics.GRIDx2 },
  text: { flexShrink: 1 },
});
