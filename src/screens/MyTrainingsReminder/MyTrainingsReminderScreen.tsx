import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { fetchTrainingsByProgress } from '@/modules/trainings/actions';
import { MyTrainingListTypesProgress } from '@/modules/trainings/listTypes';
import { TrainingsByProgressList } from '@/screens/MyTrainings/TrainingsByProgressList';
import { defaultColors } from '@/theme/colors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

const { InProgress } = MyTrainingListTypesProgress;

/** The courses that a reminder names. */
export function MyTrainingsReminderScreen(props: { route?: { params?: RouteParams['MyTrainingsReminder'] } }) {
  const dispatch = useDispatch();
  const trainingIds = NavigationService.getParam(props, 'trainingIds');

  // They stand in the place of the ongoing courses, which a screen below this one may show.
  useEffect(() => () => void dispatch(fetchTrainingsByProgress(InProgress)), [dispatch]);

  return (
    <View style={styles.page} testID="my-courses-reminder-main-view">
      <TRHeader title={t('reminded_courses')} headerLeft={<TRBackButton />} />
      {/* Another reminder can come while this one is in view. */}
      <TrainingsByProgressList key={String(trainingIds)} progress={InProgress} trainingIds={trainingIds} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.background } });
