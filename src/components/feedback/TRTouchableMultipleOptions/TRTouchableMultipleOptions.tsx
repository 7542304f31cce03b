/*
 * Draws a question with answers that can each be switched on and off. The list of chosen answers
 * belongs to the owner, yet a press changes it in place before handing it back through `onPress`.
 * The look is read from that list while drawing, so a press shows only after the next render.
 */
import { StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { FeedbackText } from '@/components/feedback/FeedbackText';
import { optionLook } from '@/components/feedback/optionLook';
import { type TranslationKey, t } from '@/i18n/i18n';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { COMMUNITY_USAGE_ANSWERS } from './answers';

interface TRTouchableMultipleOptionsProps {
  /** The question. */
  title: string;
  /**
   * Each answer may occur only once, being its own React key.
   */
  answers?: readonly TranslationKey[];
  /** A press changes this very list. An owner that draws by it hands over a copy. */
  currentAnswers?: TranslationKey[];
  /** Takes that list, in the order in which its answers were chosen. */
  onPress?: (currentAnswers: TranslationKey[]) => void;
}

/**
 * Works on the given array and returns nothing. From `never_use_it`, `mainly_read`, toggling
 * `mainly_read` finds index 1 and removes it; toggling `other` then finds -1 and appends it, so
 * the order of choosing is kept.
 */
function toggle(list: TranslationKey[], answer: TranslationKey): void {
  const index = list.indexOf(answer);
  if (index < 0) list.push(answer);
  else list.splice(index, 1);
}

/** Answers of which several can be true. */
export const TRTouchableMultipleOptions = ({
  title,
  answers = COMMUNITY_USAGE_ANSWERS,
  currentAnswers = [],
  onPress = doNothing,
}: TRTouchableMultipleOptionsProps) => (
  <View role="group" aria-label={title} style={styles.question}>
    <FeedbackText type="mBold">{title}</FeedbackText>
    <View style={styles.answers}>
      {answers.map((answer) => {
        const look = optionLook(currentAnswers.includes(answer));
        // Changes the list first, so `onPress` already receives the new state. Without
        // `currentAnswers` the default is a fresh list for each call of the component, and a
        // choice does not outlast it.
        const press = () => {
          toggle(currentAnswers, answer);
          onPress(currentAnswers);
        };
        return (
          <TRTouchableOpacity
            key={answer}
            role="checkbox"
            aria-checked={currentAnswers.includes(answer)}
            aria-label={t(answer)}
            activeOpacity={1}
            onPress={press}
            style={styles.room}
          >
            <View style={[styles.answer, look.box]}>
              <FeedbackText {...look.text}>{t(answer)}</FeedbackText>
            </View>
          </TRTouchableOpacity>
        );
      })}
    </View>
  </View>
);

const styles = StyleSheet.create({
  question: { gap: Spacing.SPACING_TEXT_ICON },
  answers: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.SPACING_TEXT_ICON },
  /** A long answer has several lines. */
  room: { maxWidth: '100%' },
  answer: { paddingHorizontal: Spacing.SPACING_TEXT_ICON, paddingVertical: Spacing.SMALLER_PADDING },
});
