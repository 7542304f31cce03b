import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRStateBox } from '@/components/courses/TRStateBox/TRStateBox';
import { TRKeyboardAvoidingScrollView } from '@/components/lists/TRKeyboardAvoidingScrollView/TRKeyboardAvoidingScrollView';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface QuestionCardProps {
  /** From 1. The card behind the questions has none. */
  number?: number;
  /** How it was answered, where that may be seen. */
  status?: string;
  children: ReactNode;
}

/** One card of a `QuestionsCarousel`. What is longer scrolls inside. */
export const QuestionCard = ({ number, status, children }: QuestionCardProps) => (
  <View style={styles.card} testID="question-card">
    {number === undefined ? (
      children
    ) : (
      <TRKeyboardAvoidingScrollView scrollViewProps={{ contentContainerStyle: styles.content }} style={styles.content}>
        <View style={styles.caption}>
          {status ? <TRStateBox status={status} /> : null}
          <TRStyledText type="sBold" color={defaultColors.grey.medium}>
            {toCapitals(t('question', { question: number }))}
          </TRStyledText>
        </View>
        {children}
      </TRKeyboardAvoidingScrollView>
    )}
  </View>
);

/** Of a kind that this version cannot show. */
export const UnknownQuestion = () => (
  <TREmptyContent text={t('question_type_not_supported')} iconName="fa-solid fa-face-frown" />
);

/** Instead of cards, where a quiz has no questions. */
export const QuizNotAvailable = () => (
  <TREmptyContent
    iconName="fa-solid fa-face-frown"
    text={`${t('quiz_not_available.title')}\n\n${t('quiz_not_available.text')}`}
    numberOfLines={0}
    testID="quiz-not-available"
  />
);

const styles = StyleSheet.create({
  card: {
    flex: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: 10,
    backgroundColor: defaultColors.foundations.white,
  },
  content: { flexGrow: 1 },
  caption: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.GRIDx1,
    paddingTop: Metrics.GRIDx3,
  },
});
