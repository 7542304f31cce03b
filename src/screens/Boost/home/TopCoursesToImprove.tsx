/*
 * Shows the suggested courses as a row that scrolls sideways, under a heading with a bolt. A press
 * opens the course's configuration and logs that it came from a suggestion. Card, key and
 * separator are defined outside the component, so the list gets the same functions at every
 * render.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { t } from '@/i18n/i18n';
import type { BoostTraining } from '@/modules/boost/types';
import { AnalyticsService } from '@/services/AnalyticsService';
import { Spacing } from '@/theme/Spacing';
import { TOP_CARD_WIDTH, TRBoostCardItem } from '../cards/TRBoostCardItem';
import { openConfiguration } from '../openBoost';
import { SectionHeading } from '../SectionHeading';

/**
 * Space between two cards. The estimated item size adds this same width to the card's, so it must
 * follow if the gap changes.
 */
const Gap = () => <View style={styles.gap} />;

const getKey = ({ trainingId }: BoostTraining): string => String(trainingId);

/**
 * Opens the configuration first and logs afterwards. The event name belongs to this row alone
 * among the lists shown on boost's home.
 */
function openSuggestion(training: BoostTraining): void {
  openConfiguration(training);
  AnalyticsService.logEvent('BoostSuggestionClicked', { trainingId: training.trainingId });
}

/**
 * The number to review is the count of question ids, so a course with three ids shows 3.
 */
const renderCard = ({ item }: { item: BoostTraining }) => (
  <TRBoostCardItem
    title={item.title}
    imageUrl={item.imgUrl}
    bestScore={item.bestScore}
    valueToReview={item.questionsToReviewIds.length}
    haveMinHeight
    topCourses
    onPress={() => openSuggestion(item)}
    testID="boost_topcourse_card"
  />
);

/** The courses that need it most, in a row. */
export const TopCoursesToImprove = memo(function TopCoursesToImprove({
  topTrainingsToBoost,
}: {
  topTrainingsToBoost: readonly BoostTraining[];
}) {
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <SectionHeading text={t('top_courses_to_improve')} hasBolt />
      </View>
      <TRFlatList
        horizontal
        data={topTrainingsToBoost}
        renderItem={renderCard}
        keyExtractor={getKey}
        estimatedItemSize={TOP_CARD_WIDTH + Spacing.SMALLER_PADDING}
        ItemSeparatorComponent={Gap}
        paddingHorizontal={Spacing.PADDING}
        useSafeAreaViewInLandscape={false}
        testID="boost_top_courses_list"
      />
    </View>
  );
});

/**
 * The section itself has no side padding, so cards can scroll to the screen's edges. Heading and
 * list each add Spacing.PADDING themselves, which lines up the first card with the heading.
 */
const styles = StyleSheet.create({
  section: { gap: Spacing.SMALLER_PADDING, marginBottom: Spacing.BIGGER_PADDING },
  heading: { paddingHorizontal: Spacing.PADDING },
  gap: { width: Spacing.SMALLER_PADDING },
});
