import type { ViewStyle } from 'react-native';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';

const GAP = Spacing.SMALLER_PADDING / 2;
const SIDE = device.isTablet() ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING;

/**
 * The style of a cell in a list of one, two or three columns. In an incomplete last row the cells are as wide as
 * above. Without `alwaysUseColumns` an upright screen has one column, whatever `numColumns` says.
 */
export function getCardTrainingStyleForMainLists(
  index: number,
  dataLength: number,
  isLandscape: boolean,
  numColumns: number,
  alwaysUseColumns = false,
): ViewStyle {
  // `flex` and not `flexGrow`: with that a longer title makes a wider card.
  if (!isLandscape && !alwaysUseColumns) return { flex: 1 };
  if (numColumns === 1) return { flex: 1, marginHorizontal: SIDE };

  const following = dataLength - 1 - index;
  const column = index % numColumns;
  if (numColumns === 2) {
    if (dataLength === 1) return { flex: alwaysUseColumns ? 0.5 : 1 };
    if (column === 1) return { flex: 1, marginStart: GAP };
    return following ? { flex: 1, marginEnd: GAP } : { flex: 0.5, marginEnd: 2 * GAP };
  }
  if (column === 2) return { flex: 1 };
  return {
    flex: column + following < 2 ? 1 / 3 : 1,
    marginEnd: column + following ? GAP : 2 * GAP,
  };
}
