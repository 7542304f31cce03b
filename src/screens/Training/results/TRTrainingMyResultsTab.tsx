import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { t } from '@/i18n/i18n';
import type { TrainingResultsView } from '@/modules/trainings/types';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { AssessmentRedirection } from './AssessmentRedirection';
import { TRTrainingResultItem } from './TRTrainingResultItem';

interface TRTrainingMyResultsTabProps {
  /** Nothing is drawn without them. */
  results?: TrainingResultsView;
  nbSkills: number;
  trainingId: number;
}

interface Figure {
  iconName: IconName;
  description: string;
  data: string | number | null | undefined;
  extraDescription?: string;
}

const getFigures = (results: TrainingResultsView): Figure[] => [
  { iconName: 'fa-solid fa-hourglass-half', description: t('time_spent'), data: results.totalTime },
  { iconName: 'fa-solid fa-chart-line-up', description: t('progression'), data: results.progress },
  ...(results.score ? [getScore(results.score, results.averageScore)] : []),
  { iconName: 'fa-solid fa-mobile-button', description: t('connections'), data: results.nbConnection },
  { iconName: 'fa-solid fa-clock', description: t('last_connection'), data: results.lastConnection },
];

const getScore = (data: string, averageScore?: string): Figure => ({
  iconName: 'fa-solid fa-star',
  description: t('score'),
  data,
  extraDescription: averageScore && t('average_total', { nb: averageScore }),
});

/** How the learner has done in the course. */
export const TRTrainingMyResultsTab = memo(function TRTrainingMyResultsTab({
  results,
  nbSkills,
  trainingId,
}: TRTrainingMyResultsTabProps) {
  if (!results) return null;
  return (
    <>
      <View style={cardButtonStyles.card}>
        {getFigures(results).map(({ data, ...figure }, index) => (
          <TRTrainingResultItem
            key={figure.iconName}
            {...figure}
            data={data ?? 0}
            containerStyle={index > 0 && styles.later}
          />
        ))}
      </View>
      {nbSkills > 0 && (
        <AssessmentRedirection
          nbSkills={nbSkills}
          onPress={() => NavigationService.navigate('Skills', { trainingId })}
        />
      )}
    </>
  );
});

const styles = StyleSheet.create({
  later: { borderTopWidth: 1, borderTopColor: defaultColors.foundations.outlineCards },
});
