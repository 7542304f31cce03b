import { StyleSheet, useWindowDimensions } from 'react-native';
import { useCardOrientation } from '@/components/hooks/useCardOrientation';
import { device } from '@/platform/device';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();

/** On each side. */
const SPACE = isTablet ? { landscape: 42, portrait: Spacing.BIGGER_PADDING } : { landscape: 24, portrait: 16 };
/** Of the width of a screen that is held sideways. */
const SHARE = 1 / 2.6;

/** The size of a card, and the room around it. */
export function useNewsLayout() {
  const orientation = useCardOrientation();
  const { width, height } = useWindowDimensions();
  const isLandscape = Metrics.isLandscape(orientation);

  const room = isLandscape
    ? Math.max(width, height) * SHARE - DeviceInsets.getHorizontalSpace()
    : Math.min(width, height);
  const cardWidth = room - 2 * SPACE[orientation];
  return {
    cardWidth,
    cardHeight: cardWidth / (isTablet && !isLandscape ? 3 : 2),
    /** Where a phone that is held sideways has nothing else beside the edge. */
    spaceBefore: isLandscape && !isTablet ? Spacing.NORMAL_PADDING : 0,
    spaceBelow: isLandscape && !isTablet ? Metrics.GRIDx3 : 0,
  };
}

const DOT_SIZE = 8;

export const newsStyles = StyleSheet.create({
  news: { alignItems: 'center' },
  dots: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: Metrics.GRIDx2 },
  dot: {
    ...highContrast.ownColors,
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE / 2,
    backgroundColor: defaultColors.grey.light,
  },
});
