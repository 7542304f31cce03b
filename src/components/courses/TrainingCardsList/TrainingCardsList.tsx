import { View } from 'react-native';
import { TRCardTraining } from '@/components/courses/TRCardTraining/TRCardTraining';
import type { TrainingCardRecord } from '@/components/courses/TRCardTraining/types';
import {
  TRLazyLoadingFlatList,
  type TRLazyLoadingFlatListProps,
} from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { t } from '@/i18n/i18n';
import { useCardColumns } from './useCardColumns';

interface TrainingCardsListProps<Card>
  extends Omit<TRLazyLoadingFlatListProps<Card>, 'renderItem' | 'numColumns' | 'loadedAllText'> {
  data: readonly Card[];
  /** Each has a layout for every device and both of its ways up. */
  cards: 'card-training-my-trainings' | 'card-training-my-learning-paths' | 'card-training-catalog-screen';
  cardTestID: string;
  onPressCard: (card: Card) => void;
  onLongPressCard?: (card: Card) => void;
}

/** Courses or learning paths, page by page, in as many columns as there is room for. */
export function TrainingCardsList<Card extends TrainingCardRecord>({
  cards,
  cardTestID,
  onPressCard,
  onLongPressCard,
  ...list
}: TrainingCardsListProps<Card>) {
  const { layout, getCellStyle, listProps } = useCardColumns(list.data.length);
  const renderItem = (row: { item: Card; index: number }) => (
    <View style={getCellStyle(row)}>
      <TRCardTraining
        training={row.item}
        cardType={`${cards}${layout}`}
        flexWidth
        onPress={() => onPressCard(row.item)}
        onLongPress={onLongPressCard && (() => onLongPressCard(row.item))}
        testID={cardTestID}
      />
    </View>
  );

  return <TRLazyLoadingFlatList {...list} {...listProps} renderItem={renderItem} loadedAllText={t('end_of_results')} />;
}
