import { StyleSheet } from 'react-native';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';

/** What a strip has in common with what stands there before it. */
export const stripStyles = StyleSheet.create({
  strip: { paddingTop: device.isTablet() ? Spacing.BIGGER_PADDING : Spacing.VERTICAL_PADDING },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.NORMAL_PADDING,
    // As high as its texts, also before they are there.
    minHeight: 20,
    marginBottom: Spacing.SMALLER_PADDING,
  },
  cards: { flexDirection: 'row', gap: Spacing.SMALLER_PADDING },
});
