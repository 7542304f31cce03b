import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const BOTTOM = DeviceInsets.getBottomSpace(Spacing.NORMAL_PADDING);

/** With one button in it. */
export const RUN_FOOTER_HEIGHT = Spacing.NORMAL_PADDING + Metrics.BUTTON_HEIGHT + BOTTOM;

/** Holds the button that leads on, below all that scrolls. */
export const RunFooter = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>;

const styles = StyleSheet.create({
  bar: {
    gap: Spacing.NORMAL_PADDING,
    paddingTop: Spacing.NORMAL_PADDING,
    paddingHorizontal: device.isTablet() ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING,
    paddingBottom: BOTTOM,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: defaultColors.grey.light,
    backgroundColor: defaultColors.foundations.white,
  },
});
