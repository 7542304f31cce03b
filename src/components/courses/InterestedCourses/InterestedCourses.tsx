import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { CardTrainingTypes } from '@/components/courses/TRCardTraining/layouts';
import { TRCardTraining } from '@/components/courses/TRCardTraining/TRCardTraining';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { t } from '@/i18n/i18n';
import { getTrainingTypeByKey } from '@/modules/catalog/trainingTypes';
import type { InterestedCourse } from '@/modules/trainings/answers';
import { device } from '@/platform/device';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';

/** Takes the place of the page: the way back leads to the one before it. */
function open({ id, title }: InterestedCourse): void {
  AnalyticsService.logEvent(EventName.AiRecommendedCoursePress, { trainingId: id });
  NavigationService.replace('CatalogTraining', { trainingId: id, title });
}

/** Courses that are like another one, side by side. Without any it takes no room. */
export const InterestedCourses = memo(function InterestedCourses({
  interestedCourses,
}: {
  interestedCourses?: readonly InterestedCourse[];
}) {
  if (!interestedCourses?.length) return null;
  const lastId = interestedCourses.at(-1)?.id;
  return (
    <View testID="interested-courses">
      <TRStyledText type="bold" role="heading" numberOfLines={2}>
        {t('similar_courses_that_may_interest_you', { count: interestedCourses.length })}
      </TRStyledText>
      <TRFlatList
        horizontal
        data={interestedCourses}
        renderItem={({ item }) => (
          <View style={[styles.card, item.id !== lastId && styles.spaced]}>
            <TRCardTraining
              training={{ ...item, image: item.image ?? undefined, type: getTrainingTypeByKey(item.type) }}
              cardType={CardTrainingTypes.CARD_TRAINING_MY_TRAININGS}
              standardWidth
              onPress={() => open(item)}
              testID="interested-course"
            />
          </View>
        )}
        paddingHorizontal={Metrics.PAGE_PADDING}
        style={styles.list}
        useSafeAreaViewInLandscape={false}
      />
    </View>
  );
});

const GAP = device.isTablet() ? 16 : 8;

const styles = StyleSheet.create({
  // Up to the edges of the page.
  list: { marginHorizontal: -Metrics.PAGE_PADDING },
  card: { marginVertical: GAP },
  spaced: { marginEnd: GAP },
});
