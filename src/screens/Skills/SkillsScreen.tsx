import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { fetchSkills, loadMoreSkills, refreshSkills } from '@/modules/skills/actions';
import { getSkillsFlagKey } from '@/modules/skills/constants';
import { skillsGenerator } from '@/modules/skills/selectors';
import type { SkillCardData } from '@/modules/skills/types';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { AssessedList } from './AssessedList';
import { TRTrainingSkillCard } from './TRTrainingSkillCard';

const renderSkill = ({ item }: { item: SkillCardData }) => (
  <TRTrainingSkillCard skill={item} containerStyle={styles.card} />
);

/** The route "Skills": those on which a course's learner was assessed. */
export function SkillsScreen({ route }: { route: { params: RouteParams['Skills'] } }) {
  const { trainingId } = route.params;
  const dispatch = useDispatch();
  const [skillsSelector] = useState(skillsGenerator);
  return (
    <AssessedList
      data={useSelector((state: RootState) => skillsSelector(state, trainingId))}
      renderItem={renderSkill}
      getId={({ skillId }) => skillId}
      getFlag={(key) => getSkillsFlagKey(key, trainingId)}
      onFetch={() => dispatch(fetchSkills(trainingId))}
      onRefresh={() => dispatch(refreshSkills(trainingId))}
      onLoadMore={() => dispatch(loadMoreSkills(trainingId))}
      backgroundColor={defaultColors.foundations.background}
    />
  );
}

const styles = StyleSheet.create({ card: { marginVertical: Metrics.GRIDx2 } });
