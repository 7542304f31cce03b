import { StyleSheet, View, type ViewStyle } from 'react-native';
import { getCardTrainingStyleForMainLists } from '@/components/courses/TRCardTraining/cellStyle';
import { useHasRoomBeside } from '@/components/hooks/useCardOrientation';
import { useIsConnected } from '@/modules/connection/selectors';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();

const Gap = () => <View style={styles.gap} />;

/** For lists of courses: as many columns as there is room for. */
export function useCardColumns(length: number) {
  const isLandscape = useHasRoomBeside();
  const isConnected = useIsConnected();
  const numColumns = isLandscape ? 2 + Number(isTablet) : 1;
  // With one column no cell depends on the others: when a page arrives, only its own are drawn.
  const count = numColumns === 1 ? 0 : length;

  return {
    /** The end of a card's layout, which has one for every device and both of its ways up. */
    layout: `${isTablet ? '-tablet' : ''}${isLandscape ? '-landscape' : ''}` as const,
    getCellStyle: (row: { index: number }): ViewStyle =>
      numColumns === 1 ? styles.cell : getCardTrainingStyleForMainLists(row.index, count, isLandscape, numColumns),
    listProps: {
      numColumns,
      ItemSeparatorComponent: Gap,
      paddingHorizontal: isTablet ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING,
      paddingVertical: Spacing.PADDING,
      // Offline, the notice below the app keeps the lower edge clear.
      withBottomSpace: isConnected,
    },
  };
}

const styles = StyleSheet.create({
  cell: { flex: 1 },
  gap: { height: Spacing.SMALLER_PADDING },
});
