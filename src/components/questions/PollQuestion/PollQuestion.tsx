import { StyleSheet, View } from 'react-native';
import { t } from '@/i18n/i18n';
import { STATE_CORRECTED, STATE_IN_PROGRESS } from '@/modules/questions/constants';
import type { PollAnswer } from '@/modules/questions/types';
import { Metrics } from '@/theme/Metrics';
import { OpinionFrame, type OpinionProps } from '../OpinionFrame/OpinionFrame';
import { type PollResult, TRQuestionPollResults } from './TRQuestionPollResults';
import { type PollChoice, TRQuestionRadioForm } from './TRQuestionRadioForm';

interface PollQuestionProps extends OpinionProps {
  choices?: PollChoice[];
  answer?: PollAnswer;
  storeAnswer: (answer: PollAnswer) => void;
  /** Of a question of a step. */
  results?: { list: PollResult[] };
  /** Of a question that has no `results`. */
  userAnswer?: PollResult[];
}

/** Asks what the learner thinks, then shows what all do. */
export const PollQuestion = ({
  content,
  stepState,
  isMandatory,
  choices,
  answer,
  storeAnswer,
  results,
  userAnswer,
  testID,
}: PollQuestionProps) => (
  <OpinionFrame
    content={content}
    stepState={stepState}
    isMandatory={isMandatory}
    instructions={t('pquestion_instructions')}
    testID={testID}
  >
    {stepState === STATE_IN_PROGRESS && (
      <View style={styles.form}>
        <TRQuestionRadioForm choices={choices} selectedChoice={answer} onChange={storeAnswer} />
      </View>
    )}
    {stepState === STATE_CORRECTED && (
      <TRQuestionPollResults items={results?.list ?? userAnswer} containerStyle={styles.results} />
    )}
  </OpinionFrame>
);

const styles = StyleSheet.create({
  form: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: Metrics.GRIDx3 },
  results: { justifyContent: 'center', paddingBottom: Metrics.GRIDx3 },
});
