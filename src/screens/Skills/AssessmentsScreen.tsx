import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { fetchAssessments, loadMoreAssessments, refreshAssessments } from '@/modules/skills/actions';
import { getAssessmentsFlagKey } from '@/modules/skills/constants';
import { assessmentsGenerator } from '@/modules/skills/selectors';
import type { AssessmentCardData } from '@/modules/skills/types';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { AssessedList } from './AssessedList';
import { TRTrainingAssessmentCard } from './TRTrainingAssessmentCard';

const renderAssessment = ({ item }: { item: AssessmentCardData }) => (
  <TRTrainingAssessmentCard assessment={item} containerStyle={styles.card} />
);

/** The route "Assessments": all that was written about one skill. */
export function AssessmentsScreen({ route }: { route: { params: RouteParams['Assessments'] } }) {
  const { trainingId, skillId } = route.params;
  const dispatch = useDispatch();
  const [assessmentsSelector] = useState(assessmentsGenerator);
  return (
    <AssessedList
      data={useSelector((state: RootState) => assessmentsSelector(state, { trainingId, skillId }))}
      renderItem={renderAssessment}
      getId={({ assessmentId }) => assessmentId}
      getFlag={(key) => getAssessmentsFlagKey(key, trainingId, skillId)}
      onFetch={() => dispatch(fetchAssessments(trainingId, skillId))}
      onRefresh={() => dispatch(refreshAssessments(trainingId, skillId))}
      onLoadMore={() => dispatch(loadMoreAssessments(trainingId, skillId))}
      backgroundColor={defaultColors.foundations.white}
    />
  );
}

const styles = StyleSheet.create({ card: { marginVertical: Metrics.GRIDx2 } });
