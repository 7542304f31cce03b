import type { ViewStyle } from 'react-native';
import { device } from '@/platform/device';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();
const TABLET_MARGIN = 80;
const TABLET_SIDES_IN_LANDSCAPE = 184;

/** Around what stands in the box. */
export const CONTENT_PADDING = isTablet ? Spacing.BIGGER_PADDING : Metrics.PAGE_PADDING;

/** What a dialog leaves free around its box. In a low window, as at a zoom of 400 %, a tablet's margins would be all. */
export function getDialogMargins(isConnected: boolean, isLandscape: boolean, isLow: boolean): ViewStyle {
  if (isTablet && !isLow) {
    return {
      marginTop: TABLET_MARGIN - Metrics.getStatusBarHeight(),
      marginBottom: TABLET_MARGIN,
      marginHorizontal: isLandscape ? TABLET_SIDES_IN_LANDSCAPE : TABLET_MARGIN,
    };
  }
  return {
    marginTop: Spacing.NORMAL_PADDING,
    marginBottom: isConnected ? Metrics.GRIDx2 + DeviceInsets.getBottomSpace() : Spacing.NORMAL_PADDING,
    marginHorizontal: isLandscape ? Metrics.GRIDx2 + DeviceInsets.getHorizontalSpace() : Spacing.NORMAL_PADDING,
  };
}
