import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useLoadingInView } from '@/components/hooks/useLoadingInView';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { t } from '@/i18n/i18n';
import { fetchPathTrainings, refreshPathTrainings } from '@/modules/boost/actions';
import { FLAGS } from '@/modules/boost/constants';
import { getPathByIdGenerator, storedRunsSelector } from '@/modules/boost/selectors';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { standingNews } from '@/modules/trainings/standing';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { useValue } from '@/utils/value';
import { CardColumns } from './cards/CardColumns';
import { TrainingCard } from './cards/TrainingCard';
import { useColumnWidth } from './cards/useColumnWidth';
import { TRBoostConfigurationHeader } from './configuration/TRBoostConfigurationHeader';
import { SectionHeading } from './SectionHeading';

type Params = RouteParams['BoostLearningPathChoseTraining'];

const isLoadingSelector = createFlagSelector(FLAGS.PATH_LOADING, true);

/** The courses of a path that can be boosted. */
export function BoostLearningPathChoseTrainingScreen({ route }: { route: { params: Params } }) {
  const { id, image, title, trainingsId } = route.params;
  const dispatch = useDispatch();
  const width = useColumnWidth();
  const { trainings: courses, nbTotal = 0 } = useSelector((state: RootState) => getPathByIdGenerator(state, id)) ?? {};
  const isLoading = useSelector(isLoadingSelector);
  const isRefreshing = useLocalFlag(FLAGS.PATH_REFRESHING);
  const load = () => dispatch(fetchPathTrainings(id, trainingsId));

  // Whoever comes back from a boost has another score.
  useLoadingInView(load, [useSelector(storedRunsSelector), useValue(standingNews)]);
  useNetworkReturn(() => {
    if (!courses) load();
  });

  return (
    <View style={styles.page} testID="boost_learning_path_chose_screen">
      <TRStatusBarSpacer />
      <TRBoostConfigurationHeader image={image} title={title} />
      <View style={styles.body}>
        {!courses && (isLoading ? <TRLoader /> : <LoadFailure onRetry={load} testID="boost-load-failure" />)}
        {courses && (
          <ScrollView
            contentContainerStyle={styles.content}
            refreshControl={
              <TRRefreshControl
                refreshing={isRefreshing}
                onRefresh={() => dispatch(refreshPathTrainings(id, trainingsId))}
              />
            }
          >
            <SectionHeading text={t('courses_with_num_of_courses', { numOfCourses: nbTotal })} />
            <CardColumns>
              {courses.map((course, index) => (
                <TrainingCard
                  // biome-ignore lint/suspicious/noArrayIndexKey: the platform may name a course twice
                  key={`${course.trainingId} ${index}`}
                  training={course}
                  width={width}
                  testID={`boost_learning_path_training_item_${index}`}
                />
              ))}
            </CardColumns>
          </ScrollView>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
  body: { flex: 1, backgroundColor: defaultColors.foundations.background },
  content: {
    gap: Spacing.SMALLER_PADDING,
    padding: Spacing.PADDING,
    paddingBottom: Spacing.PADDING + DeviceInsets.getBottomSpace(),
  },
});
