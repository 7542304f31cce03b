import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getCardTrainingStyleForMainLists } from '@/components/courses/TRCardTraining/cellStyle';
import { TRCardTraining } from '@/components/courses/TRCardTraining/TRCardTraining';
import type { TrainingCardRecord } from '@/components/courses/TRCardTraining/types';
import {
  TRLazyLoadingFlatList,
  type TRLazyLoadingFlatListProps,
} from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { device } from '@/platform/device';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface TrainingCardsListProps<Card>
  extends Omit<TRLazyLoadingFlatListProps<Card>, 'renderItem' | 'numColumns' | 'loadedAllText'> {
  data: readonly Card[];
  /** Each has a layout for every device and both of its ways up. */
  cards: 'card-training-my-trainings' | 'card-training-my-learning-paths' | 'card-training-catalog-screen';
  cardTestID: string;
  onPressCard: (card: Card) => void;
}

const isTablet = device.isTablet();

const Gap = () => <View style={styles.gap} />;

/** Courses or learning paths, page by page, in as many columns as there is room for. */
export function TrainingCardsList<Card extends TrainingCardRecord>({
  cards,
  cardTestID,
  onPressCard,
  ...list
}: TrainingCardsListProps<Card>) {
  const isLandscape = Metrics.isLandscape(useScreenOrientation());
  const numColumns = isLandscape ? 2 + Number(isTablet) : 1;
  const cardType = `${cards}${isTablet ? '-tablet' : ''}${isLandscape ? '-landscape' : ''}` as const;

  // With one column no cell depends on the others: when a page arrives, only its own are drawn.
  const count = numColumns === 1 ? 0 : list.data.length;
  const renderItem = (row: { item: Card; index: number }) => {
    const style: StyleProp<ViewStyle> =
      numColumns === 1 ? styles.cell : getCardTrainingStyleForMainLists(row.index, count, isLandscape, numColumns);
    return (
      <View style={style}>
        <TRCardTraining
          training={row.item}
          cardType={cardType}
          flexWidth
          onPress={() => onPressCard(row.item)}
          testID={cardTestID}
        />
      </View>
    );
  };

  return (
    <TRLazyLoadingFlatList
      {...list}
      // Lines cannot change their columns.
      key={numColumns}
      renderItem={renderItem}
      numColumns={numColumns}
      ItemSeparatorComponent={Gap}
      paddingHorizontal={isTablet ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING}
      paddingVertical={Spacing.PADDING}
      // Offline, the notice below the app keeps the lower edge clear.
      withBottomSpace={useIsConnected()}
      loadedAllText={t('end_of_results')}
    />
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1 },
  gap: { height: Spacing.SMALLER_PADDING },
});
