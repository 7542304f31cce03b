import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRLabel } from '@/components/cards/TRLabel/TRLabel';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { t } from '@/i18n/i18n';
import { areSkillsActivatedSelector, skillsGenerator } from '@/modules/catalogTraining/selectors';
import { Metrics } from '@/theme/Metrics';

/** What a learner can do after the course. */
export function Skills({ trainingId }: { trainingId: number }) {
  const skills = useOwnSelector(skillsGenerator, trainingId);
  const areActivated = useSelector(areSkillsActivatedSelector);
  if (skills.length === 0 || !areActivated) return null;
  return (
    <View style={styles.block}>
      <TRStyledText type="title6" role="heading" numberOfLines={1}>
        {t('developed_skills')}
      </TRStyledText>
      <View style={styles.skills}>
        {skills.map(({ id, title }) => (
          <TRLabel key={id} content={title} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: Metrics.GRIDx2 },
  skills: { flexDirection: 'row', flexWrap: 'wrap' },
});
