import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { backgroundColorOpacity, defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import type { TagProps } from '../types';
import { OptionsContext } from './options';

export function AttachedFile({ node, original }: TagProps) {
  const { width, onLinkPress } = useContext(OptionsContext);
  const { primary } = useCustomizationColors();
  const { href = '' } = node.attribs;
  return (
    <TRTouchableOpacity
      onPress={() => onLinkPress(href)}
      role="link"
      style={[styles.row, { width: width - Metrics.CARD_PADDING }]}
      testID="html-attached-file"
    >
      <View style={[styles.badge, { backgroundColor: backgroundColorOpacity(primary, 0.1) }]}>
        <TRIcon name="fa-solid fa-file" size={15} color={primary} />
      </View>
      <View style={styles.name}>{original}</View>
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: Spacing.SMALLER_PADDING,
    padding: Spacing.SMALLER_PADDING,
    borderWidth: 1,
    borderRadius: Spacing.BORDER_RADIUS,
    borderColor: defaultColors.foundations.outlineCards,
  },
  badge: { alignItems: 'center', justifyContent: 'center', width: 28, height: 28, borderRadius: 14 },
  name: { flexShrink: 1, paddingStart: 8, paddingEnd: 24, paddingBottom: 4 },
});
