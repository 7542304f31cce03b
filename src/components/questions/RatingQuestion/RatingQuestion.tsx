import { StyleSheet, View } from 'react-native';
import { t } from '@/i18n/i18n';
import { STATE_CORRECTED, STATE_IN_PROGRESS } from '@/modules/questions/constants';
import type { RatingAnswer } from '@/modules/questions/types';
import { Metrics } from '@/theme/Metrics';
import { OpinionFrame, type OpinionProps } from '../OpinionFrame/OpinionFrame';
import { type RatingResults, TRQuestionRatingResults } from './TRQuestionRatingResults';
import { TRQuestionRatingStars } from './TRQuestionRatingStars';

interface RatingQuestionProps extends OpinionProps {
  starsCount?: RatingAnswer;
  storeAnswer: (stars: RatingAnswer) => void;
  /** Needed once the answers are sent. */
  results?: RatingResults;
}

/** Asks for one to ten stars, then shows what all have given. */
export const RatingQuestion = ({
  content,
  stepState,
  isMandatory,
  starsCount,
  storeAnswer,
  results,
  testID,
}: RatingQuestionProps) => (
  <OpinionFrame
    content={content}
    stepState={stepState}
    isMandatory={isMandatory}
    instructions={t('rquestion_instructions')}
    testID={testID}
  >
    {stepState === STATE_IN_PROGRESS && (
      <View style={styles.stars}>
        <TRQuestionRatingStars rating={starsCount} onPress={storeAnswer} />
      </View>
    )}
    {stepState === STATE_CORRECTED && results && (
      <TRQuestionRatingResults {...results} containerStyle={styles.results} />
    )}
  </OpinionFrame>
);

const styles = StyleSheet.create({
  stars: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: Metrics.GRIDx3 },
  results: { flexGrow: 1, justifyContent: 'center', paddingBottom: Metrics.GRIDx3 },
});
