import { StatusBar } from 'react-native';
import { device } from '@/platform/device';
import { defaultColors } from './colors';
import { DeviceInsets } from './DeviceInsets';
import { Metrics } from './Metrics';

const isTablet = device.isTablet();
const PADDING = isTablet ? 24 : 16;

/**
 * Distances and corners for all that is new. `Metrics` has the older grid, which widens on tablets, and what controls measure.
 * Values are fixed at first use.
 */
export const Spacing = {
  PADDING,
  SMALLER_PADDING: 8,
  NORMAL_PADDING: 16,
  VERTICAL_PADDING: 24,
  BIGGER_PADDING: 32,
  PADDING_WITH_STATUS_BAR_HEIGHT: PADDING + Metrics.getStatusBarHeight(),
  SCREEN_HORIZONTAL_PADDING: PADDING + DeviceInsets.getHorizontalSpace(),
  MODAL_HORIZONTAL_PADDING: 24,
  MODAL_VERTICAL_PADDING: 32,
  BORDER_RADIUS: 8,
  BORDER_COLOR: defaultColors.foundations.outlineCards,
  /** Milliseconds. */
  LONG_PRESS_DELAY: 800,
  /** Only Android has one. */
  STATUS_BAR_HEIGHT: StatusBar.currentHeight,
  SPACING_TEXT_ICON: 12,
  ICON_DEFAULT_WIDTH: 30,
  LOGIN_IMAGE_SIZE: isTablet ? 250 : 170,
  LOGIN_IMAGE_BORDER_RADIUS: isTablet ? 43 : 30,
};
