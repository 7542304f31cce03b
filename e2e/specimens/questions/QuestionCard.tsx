/*
 * Draws a question in a bordered card whose content can scroll. The container is looked up by the
 * type of the question, and a short notice takes its place when there is none. The card itself is
 * exported, so that other views can be shown in the same frame.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { questionContainersByType } from '@/screens/Questions/questionContainersByType';
import type { QuestionContainerProps } from '@/screens/Questions/types';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

/** As large as the page allows. What is longer scrolls inside. */
export const Card = ({ children }: { children: ReactNode }) => (
  <View style={styles.card} testID="question-card">
    <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
  </View>
);

type QuestionCardProps = Pick<QuestionContainerProps, 'content' | 'stepState' | 'showQuizCorrection'>;

export function QuestionCard({ content, ...props }: QuestionCardProps) {
  const screenOrientation = useScreenOrientation();
  // Undefined for a type without an entry, hence the check below. The capital letter is needed:
  // JSX would read a lower-case name as the name of an element.
  const Container = questionContainersByType[content.questionType];
  return (
    <Card>
      {Container ? (
        <Container
          {...props}
          content={content}
          type="quiz"
          stepId={content.idStep}
          trainingId={1}
          isSwiping={false}
          screenOrientation={screenOrientation}
          testID="right-and-wrong-question"
        />
      ) : (
        <TREmptyContent text={t('question_type_not_supported')} iconName="fa-solid fa-face-frown" />
      )}
    </Card>
  );
}

/**
 * The card fills its parent, which therefore has to have a height. Growing content takes up the
 * whole card when it is short and scrolls when it is longer.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
  },
  content: { flexGrow: 1 },
});
