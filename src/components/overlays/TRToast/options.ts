import { Dimensions, type StyleProp, type TextStyle } from 'react-native';
import { getLatestPress } from '@/components/overlays/Layers/secondPress';
import { device } from '@/platform/device';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { TOAST_DURATION, TOAST_INFO } from '@/services/toasts/ToastsService';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';
import { keptFree } from './keptFree';

/** Distances are in points, times in milliseconds. */
export interface ToastOptions {
  /** Chooses the view that draws the toast. */
  type: string;
  messageStyle?: StyleProp<TextStyle>;
  position: 'top' | 'bottom';
  /** Leaves by itself once its time is over. */
  autoHide: boolean;
  swipeable: boolean;
  duration: number;
  isBottomBarVisible: boolean;
  topOffset: number;
  /** Counts while the tab bar is shown. */
  bottomOffset: number;
  /** Kept free above an open keyboard. */
  keyboardOffset: number;
  onShow?: () => void;
  onHide?: () => void;
  onPress?: () => void;
  /** For the view, as they are. */
  props: object;
}

/** What is shown. Before the first toast there is no message. */
export interface ToastData {
  message?: string;
}

/** Points that a toast of three lines takes, with what it leaves free below. */
const ROOM = 120;

/** Many a toast asks to press again what was pressed last, and must not lie there. */
export function coversLatestPress({ isBottomBarVisible, bottomOffset }: ToastOptions): boolean {
  const press = getLatestPress();
  const lowerEdge =
    Dimensions.get('window').height - Math.max(keptFree.get().height, isBottomBarVisible ? bottomOffset : 0);
  return press !== undefined && press.y < lowerEdge && press.y > lowerEdge - ROOM;
}

const TAB_BAR_SPACE = 2 * Spacing.BIGGER_PADDING;

/** A phone held sideways has its inset at the sides. */
const getBottomOffset = (): number =>
  ScreenOrientation.isLandscape() && !device.isTablet() ? TAB_BAR_SPACE : TAB_BAR_SPACE + DeviceInsets.getBottomSpace();

export const DEFAULT_DATA: ToastData = {};

/** Made anew for each toast: the window may have turned. */
export const getDefaultOptions = (): ToastOptions => ({
  type: TOAST_INFO,
  position: 'bottom',
  autoHide: true,
  swipeable: true,
  duration: TOAST_DURATION,
  isBottomBarVisible: true,
  topOffset: Spacing.STATUS_BAR_HEIGHT ?? 40,
  bottomOffset: getBottomOffset(),
  keyboardOffset: 10,
  props: {},
});
