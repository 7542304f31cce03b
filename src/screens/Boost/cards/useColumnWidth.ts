import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';

/** Tablets have room for two cards side by side. */
export const COLUMNS = device.isTablet() ? 2 : 1;

export const COLUMN_GAP = 8;

/** Of a card in such a column. With one column it takes what there is. */
export function useColumnWidth(): number | undefined {
  const { screenWidth } = useScreenDimensions();
  return COLUMNS > 1 ? (screenWidth - 2 * Spacing.PADDING - COLUMN_GAP) / COLUMNS : undefined;
}
