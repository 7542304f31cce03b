import { Dimensions, StatusBar } from 'react-native';
import { device } from '@/platform/device';
import { type Orientation, ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { defaultColors } from './colors';
import { DeviceInsets } from './DeviceInsets';

interface WidthStyle {
  width: number;
  maxWidth: number;
}

const isTablet = device.isTablet();
const UNIT = isTablet ? 7.5 : 5;
const HEADER_MARGIN = isTablet ? 32 : 20;

const getWindowWidth = (): number => Dimensions.get('window').width;

const grid = {
  GRIDx1: UNIT,
  GRIDx2: 2 * UNIT,
  GRIDx3: 3 * UNIT,
  GRIDx4: 4 * UNIT,
  GRIDx5: 5 * UNIT,
  GRIDx6: 6 * UNIT,
  GRIDx7: 7 * UNIT,
  GRIDx8: 8 * UNIT,
  GRIDx9: 9 * UNIT,
  GRIDx10: 10 * UNIT,
};
const { GRIDx2, GRIDx3, GRIDx4 } = grid;

const PAGE_PADDING = GRIDx4;
const FAB_SIZE = 56;

const { width, height } = Dimensions.get('window');
const LOGIN_INPUT_WIDTH: WidthStyle = {
  width: Math.min(width, height) - 64,
  maxWidth: isTablet ? 64 * UNIT : width,
};

const isLandscape = (orientation: Orientation): boolean => orientation === ScreenOrientation.LANDSCAPE;

function getNavBarHeight(orientation: Orientation = ScreenOrientation.PORTRAIT): number {
  if (isTablet) return 64;
  return isLandscape(orientation) ? 48 : 56;
}

const getStatusBarHeight = (): number => StatusBar.currentHeight ?? 0;

/** The widest that a picture or video may be drawn; `isInset` for one inside a padded block. */
function getMediaMaxWidth(orientation: Orientation, isInset = false, keepsRoomForButton = true): number {
  const sides = isLandscape(orientation) ? 2 * DeviceInsets.getHorizontalSpace() : 0;
  const pageWidth = getWindowWidth() - 2 * PAGE_PADDING - sides;
  if (!isInset) return pageWidth;
  const button = isLandscape(orientation) && keepsRoomForButton ? FAB_SIZE + GRIDx2 : 0;
  return pageWidth - 2 * GRIDx2 - button;
}

function getMediaMaxWidthForComment(
  orientation: Orientation,
  isInset: boolean,
  isReply = false,
  avatarSize = 30,
): number {
  const avatar = avatarSize + GRIDx3;
  return getMediaMaxWidth(orientation, isInset) - avatar - 2 * GRIDx2 - (isReply ? avatar : 0);
}

/** Keeps columns of text readable on wide screens. */
function getReadableWidthStyle(orientation: Orientation): WidthStyle {
  const pageWidth = getWindowWidth() - 2 * GRIDx3;
  return isLandscape(orientation)
    ? { width: pageWidth - 2 * GRIDx2 - 2 * FAB_SIZE, maxWidth: 80 * UNIT }
    : { width: pageWidth, maxWidth: 64 * UNIT };
}

/** Values are fixed at first use; the functions read the window at every call. */
export const Metrics = {
  ...grid,
  PAGE_PADDING,
  CARD_PADDING: GRIDx3,
  FAB_SIZE,
  INPUT_HEIGHT: isTablet ? 52 : 44,
  TEXT_AREA_HEIGHT: isTablet ? 220 : 180,
  BUTTON_HEIGHT: isTablet ? 52 : 44,
  LOGIN_INPUT_WIDTH,
  BORDER_RADIUS: 6,
  BORDER_RADIUS_ROUNDED: 50,
  ELEMENTS_SPACING: isTablet ? grid.GRIDx7 : grid.GRIDx6,
  BAR_HEIGHT: 56,
  HIT_SLOP: { top: 10, left: 10, bottom: 10, right: 10 },
  ITEM_SEPARATOR_STYLE: {
    flex: 1,
    height: 1,
    paddingHorizontal: GRIDx4,
    backgroundColor: defaultColors.foundations.outlineCards,
  },
  HORIZONTAL_PADDING: 16,
  BACK_BUTTON_MARGIN_LEFT: HEADER_MARGIN,

  // Milliseconds.
  FADE_ANIMATION_DURATION: 300,
  QRCODE_BUTTON_DELAY_ANIMATION: 400,
  AUTHS_BUTTONS_ANIMATION_DURATION: 625,
  NAVIGATION_TRANSITION_DURATION: 500,
  SEARCH_DEBOUNCE_DURATION: 800,
  LINEAR_LAYOUT_ANIMATION: 250,

  ACTIVE_OPACITY: 0.6,
  DISABLED_OPACITY: 0.6,
  OVERLAY_OPACITY: 0.7,

  // Margins of header buttons. "left" and "right" are the sides where reading starts and ends.
  HOME_SCREEN: { left: HEADER_MARGIN, right: HEADER_MARGIN },
  TRAINING_HEADER: { left: HEADER_MARGIN, right: HEADER_MARGIN },
  NOTIFICATIONS_SCREEN: { left: HEADER_MARGIN },
  STEP_SCREEN: { right: HEADER_MARGIN },
  CATALOG_SCREEN: { right: HEADER_MARGIN },
  CATALOG_SECTION_LIST_SCREEN: { right: HEADER_MARGIN },
  MY_TRAINING_SCREEN: { right: HEADER_MARGIN },
  OBJECTIVES_SCREEN: { right: HEADER_MARGIN },
  TRAINING_PATHS: { right: HEADER_MARGIN },
  LEGAL_DOCUMENTS: { right: HEADER_MARGIN },
  DOWNLOADS: { right: HEADER_MARGIN },

  getNavBarHeight,
  isLandscape,
  getMediaMaxWidth,
  getMediaMaxWidthForComment,
  getStatusBarHeight,
  getReadableWidthStyle,

  /** How far a screen's content lies below the upper edge when it has a header. */
  getScreenOffset: (): number => getNavBarHeight(ScreenOrientation.getScreenOrientation()) + getStatusBarHeight(),

  getElevation: () => ({
    shadowColor: defaultColors.labelsAndText.blackText,
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.2,
    shadowRadius: 14,
    elevation: 4,
  }),
};
