import { device } from '@/platform/device';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();

export const BUTTON_SIZE = 32;
export const GAP = 8;
export const MAX_PICTURE_HEIGHT = 344;
export const TILE_HEIGHT = isTablet ? 300 : 100;
export const FILM_HEIGHT = isTablet ? 500 : 300;

const SMALL_TILE_WIDTH = 1.9 * Metrics.GRIDx10;

/** What one attachment has of the window. `isFullWidth` is for the head of a thread, whose card has no sides. */
export function getMediaMaxWidth(
  windowWidth: number,
  isFullWidth = false,
  isPinned = false,
  isLandscape = false,
): number {
  const page = 2 * Spacing.NORMAL_PADDING;
  const edge = isPinned ? 5 : 1;
  const notch = isLandscape ? 2 * DeviceInsets.getHorizontalSpace() : 0;
  const sides = isFullWidth
    ? (isTablet ? 2 * Metrics.CARD_PADDING : page) + edge
    : page + 2 * (Metrics.CARD_PADDING + edge);
  return windowWidth - sides - notch;
}

/** Two or three of them fill the width. */
export function getTileWidth(mediaWidth: number, count: number): number {
  if (count < 2) return SMALL_TILE_WIDTH;
  return count === 2 ? mediaWidth / 2 - 4 : mediaWidth / 3 - 6;
}
