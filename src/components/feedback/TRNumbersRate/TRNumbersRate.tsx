/*
 * Draws a question with a row of numbers to choose from, between a text for the lowest and one for
 * the highest. The chosen number comes in as a prop and a press only reports the new one, so
 * nothing changes on screen until the owner passes it back.
 */
import { StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { FeedbackText } from '@/components/feedback/FeedbackText';
import { optionLook } from '@/components/feedback/optionLook';
import { t } from '@/i18n/i18n';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';

interface TRNumbersRateProps {
  /** The question. */
  title?: string;
  /**
   * Ten if left out or 0.
   */
  numOfAnswers?: number;
  /**
   * Counts from 1. A value outside the scale, or none, leaves every number unchosen.
   */
  currentAnswer?: number;
  /** The owner changes `currentAnswer`. */
  onPress?: (answer: number) => void;
  /** What the first number means. */
  lowerValueText?: string;
  /** What the last number means. */
  higherValueText?: string;
}

/** A scale of numbers. */
export function TRNumbersRate({
  title,
  numOfAnswers,
  currentAnswer,
  onPress = doNothing,
  lowerValueText,
  higherValueText,
}: TRNumbersRateProps) {
  // Turns places into answers: 5 gives the indexes 0 to 4 and so the numbers 1 to 5.
  const numbers = Array.from({ length: numOfAnswers || 10 }, (_, index) => index + 1);
  return (
    <View role="radiogroup" aria-label={title} style={styles.question}>
      {title ? <FeedbackText type="mBold">{title}</FeedbackText> : null}
      <FeedbackText type="s">{lowerValueText || t('not_likely')}</FeedbackText>
      <View style={styles.numbers}>
        {numbers.map((number) => {
          // The same comparison sets the look and `aria-checked`, so what is seen and what is read
          // out agree.
          const look = optionLook(number === currentAnswer);
          return (
            <TRTouchableOpacity
              key={number}
              role="radio"
              aria-checked={number === currentAnswer}
              aria-label={String(number)}
              onPress={() => onPress(number)}
              style={styles.number}
            >
              <View style={[styles.box, look.box]}>
                <FeedbackText align="center" {...look.text}>
                  {number}
                </FeedbackText>
              </View>
            </TRTouchableOpacity>
          );
        })}
      </View>
      <FeedbackText type="s" align="right">
        {higherValueText || t('very_likely')}
      </FeedbackText>
    </View>
  );
}

/**
 * Five numbers take 5 × 17 = 85% of the line and `space-between` shares out the other 15%. A sixth
 * would need 102% and wraps. With seven numbers, the last two stand at the two ends of the second
 * line.
 */
const styles = StyleSheet.create({
  question: { width: '100%', gap: Spacing.SPACING_TEXT_ICON },
  numbers: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: Spacing.SPACING_TEXT_ICON,
  },
  /** Five on a line. */
  number: { width: '17%' },
  box: { paddingVertical: Spacing.SPACING_TEXT_ICON },
});
