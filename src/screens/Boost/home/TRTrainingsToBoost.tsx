/*
 * Shows the courses as a list that loads further pages and can be refreshed, with the rest of
 * boost's home as its header. Everything thus scrolls as one, and no second vertical list is
 * nested inside. Courses, header and substitute come from the screen, while the flags for loading
 * more are read here. The first course is wrapped in the tour's zone and reports when that zone is
 * active.
 */
import { type ReactElement, type ReactNode, type Ref, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { TRTourGuideZone, type TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { loadMoreTrainingsToBoost } from '@/modules/boost/actions';
import { FLAGS, NB_TRAININGS_PER_FETCH } from '@/modules/boost/constants';
import type { BoostTraining } from '@/modules/boost/types';
import { useLocalFlag } from '@/modules/flags/selectors';
import { Spacing } from '@/theme/Spacing';
import { TrainingCard } from '../cards/TrainingCard';
import { COLUMN_GAP, COLUMNS, useColumnWidth } from '../cards/useColumnWidth';

interface TRTrainingsToBoostProps {
  /**
   * Passed in by the screen, which shares the same ref with the tour.
   */
  listRef: Ref<ListHandle>;
  trainingsToBoost: readonly BoostTraining[];
  header: ReactElement;
  /** In the place of courses. */
  substitute: ReactElement | null;
  /** Around the first course. */
  tourZone: TRTourGuideZoneProps;
  /** Told when the tour knows that zone. */
  onTourZone: () => void;
  /**
   * Reloads the current search from the screen; loading further pages is handled here instead.
   */
  onRefresh: () => void;
}

/**
 * Kept outside the component so that the list receives the same object at each render while the
 * tour is active.
 */
const FIRST = { top: 1 };

const Gap = () => <View style={styles.gap} />;

/**
 * The list needs strings as keys, so the id is converted. It must be unique among the courses.
 */
const getKey = ({ trainingId }: BoostTraining): string => String(trainingId);

/** All courses that can be boosted, page by page, below everything else on boost's home. */
export function TRTrainingsToBoost({
  listRef,
  trainingsToBoost,
  header,
  substitute,
  tourZone,
  onTourZone,
  onRefresh,
}: TRTrainingsToBoostProps) {
  const dispatch = useDispatch();
  const width = useColumnWidth();
  // Only the course at index 0 gets the tour's wrapper; the others are returned bare. The zone as
  // key makes the wrapper mount afresh when the zone changes, which also runs its effect again.
  const renderItem = ({ item, index }: { item: BoostTraining; index: number }) => {
    const card = <TrainingCard training={item} width={width} testID="boost_training_item" />;
    if (index > 0) return card;
    return (
      <FirstCard key={tourZone.zone} tourZone={tourZone} onTourZone={onTourZone}>
        {card}
      </FirstCard>
    );
  };
  return (
    <TRLazyLoadingFlatList
      listRef={listRef}
      data={trainingsToBoost}
      renderItem={renderItem}
      keyExtractor={getKey}
      numColumns={COLUMNS}
      columnWrapperStyle={styles.columns}
      ItemSeparatorComponent={Gap}
      ListHeaderComponent={header}
      ListEmptyComponent={substitute}
      // The tour ends there, far below where it starts.
      alwaysRender={tourZone.active ? FIRST : undefined}
      paddingHorizontal={Spacing.PADDING}
      paddingVertical={Spacing.PADDING}
      useSafeAreaViewInLandscape={false}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      numberPerPage={NB_TRAININGS_PER_FETCH}
      loadedAllText={t('end_of_courses_to_boost')}
      hasLoadedAll={useLocalFlag(FLAGS.HAS_LOADED_ALL)}
      isLoadingMore={useLocalFlag(FLAGS.LOADING_MORE)}
      isLoadingMoreError={useLocalFlag(FLAGS.LOADING_MORE_ERROR)}
      onLoadMore={() => dispatch(loadMoreTrainingsToBoost())}
      onRefresh={onRefresh}
      testID="boost_trainings_scrollview"
    />
  );
}

/**
 * A component of its own, so that its effect runs only once the first card is really mounted. An
 * effect in the list's component could run before that row exists.
 */
function FirstCard({
  tourZone,
  onTourZone,
  children,
}: Pick<TRTrainingsToBoostProps, 'tourZone' | 'onTourZone'> & { children: ReactNode }) {
  // Taken out of the object so that the effect depends on the flag itself. A new tourZone object
  // with the same flag does not trigger it. React runs a child's effects before its parent's, so
  // the zone's own come first.
  const { active } = tourZone;
  // After that of the zone itself.
  useEffect(() => {
    if (active) onTourZone();
  }, [active, onTourZone]);
  return <TRTourGuideZone {...tourZone}>{children}</TRTourGuideZone>;
}

/**
 * The separator gives the space between rows, and columns gives the space between two cards of a
 * row. That second gap must be COLUMN_GAP, which useColumnWidth has already subtracted.
 */
const styles = StyleSheet.create({
  gap: { height: Spacing.SMALLER_PADDING },
  columns: { gap: COLUMN_GAP },
});
