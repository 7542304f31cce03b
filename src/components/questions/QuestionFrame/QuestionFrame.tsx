import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { STATE_CORRECTED, STATE_CORRECTION, STATE_IN_PROGRESS } from '@/modules/questions/constants';
import type { QuestionRecord, QuestionState } from '@/modules/questions/types';
import { device } from '@/platform/device';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { TRQuestionHeader } from '../TRQuestionHeader/TRQuestionHeader';
import { TRQuestionsQuestionExplanation } from '../TRQuestionsQuestionExplanation/TRQuestionsQuestionExplanation';

interface QuestionFrameProps {
  /** Without `explication` nothing is ever explained. */
  content: Pick<QuestionRecord, 'question' | 'explication' | 'questionanswerMandatory'>;
  instructions: string;
  stepState: QuestionState;
  /** A boost has other margins, and explains answers by itself. */
  isBoost?: boolean;
  /** Explains the question as soon as it is answered, also where the correction stays hidden. */
  explainsAnswers?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** Stands around the answers of every kind of question. */
export function QuestionFrame({
  content: { question, explication, questionanswerMandatory },
  instructions,
  stepState,
  isBoost = false,
  explainsAnswers = false,
  style,
  testID,
  children,
}: QuestionFrameProps) {
  const orientation = useScreenOrientation();
  const isExplained = stepState === STATE_CORRECTION || (explainsAnswers && stepState === STATE_CORRECTED);
  return (
    <View style={[styles.frame, isBoost ? styles.boost : styles.card, style]} testID={testID}>
      <TRQuestionHeader
        question={question}
        instructions={instructions}
        isMandatory={Boolean(questionanswerMandatory) && stepState === STATE_IN_PROGRESS}
        isBoost={isBoost}
      />
      {isExplained && !isBoost && (
        <TRQuestionsQuestionExplanation explanation={explication} screenOrientation={orientation} />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flexGrow: 1, gap: Metrics.GRIDx3 },
  card: { paddingHorizontal: Metrics.PAGE_PADDING, paddingVertical: Metrics.GRIDx3 },
  boost: {
    paddingTop: Spacing.BIGGER_PADDING,
    paddingHorizontal: Spacing.VERTICAL_PADDING + (device.isTablet() ? 16 : 0) - Metrics.GRIDx1,
  },
});
