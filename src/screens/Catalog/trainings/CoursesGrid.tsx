import { type ReactElement, type ReactNode, type Ref, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getCardTrainingStyleForMainLists } from '@/components/courses/TRCardTraining/cellStyle';
import { CardTrainingTypes } from '@/components/courses/TRCardTraining/layouts';
import { TRCardTraining } from '@/components/courses/TRCardTraining/TRCardTraining';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { TRTourGuideZone, type TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { ItemsPerPage } from '@/modules/catalog/constants';
import { hasLoadedAllGenerator } from '@/modules/catalog/selectors';
import type { CatalogCardItem } from '@/modules/catalog/types';
import { useIsConnected } from '@/modules/connection/selectors';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import type { HoldCard } from '../cardActions';
import { useListFlags } from '../listFlags';
import { openCourse } from './openCourse';
import { usePageLayout } from './usePageLayout';

interface CoursesGridProps {
  listRef: Ref<ListHandle>;
  courses: readonly CatalogCardItem[];
  header: ReactElement;
  /** In the place of courses. */
  substitute: ReactElement | null;
  /** Around the first course. */
  tourZone: TRTourGuideZoneProps;
  /** Told when the tour knows that zone. */
  onTourZone: () => void;
  onHold: HoldCard;
  onLoadMore: () => void;
  onRefresh: () => void;
}

const { CARD_TRAINING_CATALOG, CARD_TRAINING_CATALOG_LANDSCAPE, CARD_TRAINING_CATALOG_TABLET } = CardTrainingTypes;
const isTablet = device.isTablet();
const FIRST = { top: 1 };

const hasLoadedAllSelector = hasLoadedAllGenerator('trainings');

const Gap = () => <View style={styles.gap} />;

function FirstCourse({
  tourZone,
  onTourZone,
  children,
}: Pick<CoursesGridProps, 'tourZone' | 'onTourZone'> & { children: ReactNode }) {
  const { active } = tourZone;
  // After that of the zone itself.
  useEffect(() => {
    if (active) onTourZone();
  }, [active, onTourZone]);
  return <TRTourGuideZone {...tourZone}>{children}</TRTourGuideZone>;
}

/** The whole catalogue, page by page, below everything else that its tab shows. */
export function CoursesGrid({
  listRef,
  courses,
  header,
  substitute,
  tourZone,
  onTourZone,
  onHold,
  onLoadMore,
  onRefresh,
}: CoursesGridProps) {
  const { isRefreshing, isLoadingMore, isLoadingMoreError } = useListFlags('trainings');
  const { isLandscape, numColumns, padding } = usePageLayout();
  const upright = isLandscape ? CARD_TRAINING_CATALOG_LANDSCAPE : CARD_TRAINING_CATALOG;
  const cardType = isTablet ? CARD_TRAINING_CATALOG_TABLET : upright;
  // With one column no cell depends on the others: when a page arrives, only its own are drawn.
  const count = numColumns === 1 ? 0 : courses.length;
  const firstId = courses[0]?.id;

  const renderItem = (row: { item: CatalogCardItem; index: number }) => {
    const { id, title, isFavorite } = row.item;
    const card = (
      <TRCardTraining
        training={row.item}
        cardType={cardType}
        flexWidth
        onPress={() => openCourse(id, title)}
        onLongPress={() => onHold(id, isFavorite)}
        testID="catalog_trainings_tab_training_card"
      />
    );
    return (
      <View
        style={
          numColumns === 1
            ? { marginHorizontal: padding }
            : getCardTrainingStyleForMainLists(row.index, count, isLandscape, numColumns, true)
        }
        testID="catalog_trainings_list_all_item"
      >
        {id === firstId ? (
          <FirstCourse tourZone={tourZone} onTourZone={onTourZone}>
            {card}
          </FirstCourse>
        ) : (
          card
        )}
      </View>
    );
  };

  return (
    <TRLazyLoadingFlatList
      listRef={listRef}
      data={courses}
      renderItem={renderItem}
      numColumns={numColumns}
      columnWrapperStyle={{ paddingHorizontal: padding }}
      ItemSeparatorComponent={Gap}
      ListHeaderComponent={header}
      ListEmptyComponent={substitute}
      // The tour ends there, far below where it starts.
      alwaysRender={tourZone.active ? FIRST : undefined}
      paddingVertical={Spacing.PADDING}
      // The padding keeps clear of a notch.
      useSafeAreaViewInLandscape={false}
      // Offline, the notice below the app keeps the lower edge clear.
      withBottomSpace={useIsConnected()}
      showsVerticalScrollIndicator={false}
      numberPerPage={ItemsPerPage.regular}
      onEndReachedThreshold={0.6}
      loadedAllText={t('end_of_results')}
      hasLoadedAll={useSelector(hasLoadedAllSelector)}
      isRefreshing={isRefreshing}
      isLoadingMore={isLoadingMore}
      isLoadingMoreError={isLoadingMoreError}
      onLoadMore={onLoadMore}
      onRefresh={onRefresh}
      testID="catalog_courses_list"
    />
  );
}

const styles = StyleSheet.create({ gap: { height: Spacing.SMALLER_PADDING } });
