import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRFormTextarea } from '@/components/fields/TRFormTextarea/TRFormTextarea';
import { t } from '@/i18n/i18n';
import { STATE_IN_PROGRESS } from '@/modules/questions/constants';
import type { QuestionState } from '@/modules/questions/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { TRQuestionHeader } from '../TRQuestionHeader/TRQuestionHeader';

interface OpenQQuestionProps {
  stepState: QuestionState;
  /** HTML. */
  content?: string;
  /** What has been written so far. */
  answer?: string;
  /** What was sent. */
  userAnswer?: string;
  storeAnswer: (answer: string) => void;
  isMandatory?: boolean;
}

/** Asks for a few sentences. */
export const OpenQQuestion = ({
  stepState,
  content = '',
  answer,
  userAnswer,
  storeAnswer,
  isMandatory = false,
}: OpenQQuestionProps) => (
  <View style={styles.question}>
    <TRQuestionHeader question={content} instructions={t('oquestion_instructions')} isMandatory={isMandatory} />
    {stepState === STATE_IN_PROGRESS ? (
      <TRFormTextarea
        aria-label={t('oquestion_instructions')}
        value={answer}
        onChangeText={storeAnswer}
        testID="open-question-answer"
      />
    ) : (
      <TRStyledText color={defaultColors.default.blue.secondary900} testID="open-question-user-answer">
        {userAnswer}
      </TRStyledText>
    )}
  </View>
);

const styles = StyleSheet.create({
  question: { flexGrow: 1, gap: Metrics.GRIDx4, padding: Metrics.PAGE_PADDING },
});
