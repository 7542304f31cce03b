import { device } from '@/platform/device';

/** Of a card in a horizontal list. */
export const DEFAULT_CARD_WIDTH = device.isTablet() ? 350 : 300;

/** Sides of the square pictures. */
export const IMAGE_SIZE = 48;
export const TABLET_PORTRAIT_IMAGE_SIZE = 96;

/** Of a picture across the card, and of the icon in its place. */
export const IMAGE_HEIGHT_TABLET = 168;
export const ICON_TABLET_SIZE = 96;

export const ICON_SIZE = 15;
export const CATALOG_LAYOUT_FLAG_WRAPPER_SIZE = 32;
export const PROGRESS_BAR_HEIGHT = 5;
