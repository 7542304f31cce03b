/*
 * Draws a question with one row for each option, a face beside its translated text, of which one
 * can be chosen. The owner holds the choice as the option's `text`, while a press hands over the
 * whole option. The new choice shows once the owner has passed that text back.
 */
import { StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { FeedbackText } from '@/components/feedback/FeedbackText';
import { optionLook } from '@/components/feedback/optionLook';
import { t } from '@/i18n/i18n';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { EASE_STRINGS, type EmojiOption } from './emojis';

interface TRTouchableEmojisOptionsProps {
  /** The question. */
  title: string;
  /**
   * Each `text` may occur only once in a list, as it is both the React key and the mark of the
   * choice.
   */
  answers?: readonly EmojiOption[];
  /** The `text` of the chosen option. */
  currentAnswer?: string;
  /** The owner changes `currentAnswer`. */
  onPress?: (option: EmojiOption) => void;
}

/** A scale of faces. */
export const TRTouchableEmojisOptions = ({
  title,
  answers = EASE_STRINGS,
  currentAnswer,
  onPress = doNothing,
}: TRTouchableEmojisOptionsProps) => (
  <View role="radiogroup" aria-label={title} style={styles.scale}>
    <FeedbackText type="mBold">{title}</FeedbackText>
    {answers.map((option) => {
      // Compares texts and not objects, so an answer the owner has stored still matches.
      const isChosen = option.text === currentAnswer;
      const look = optionLook(isChosen);
      // The options not chosen fade to 0.2 only once there is an answer; before that, all are
      // drawn in full. The face takes just the colour of the look, the text its weight as well.
      return (
        <TRTouchableOpacity
          key={option.text}
          role="radio"
          aria-checked={isChosen}
          aria-label={t(option.text)}
          activeOpacity={1}
          onPress={() => onPress(option)}
        >
          <View style={[styles.option, look.box, currentAnswer && !isChosen && styles.other]}>
            <FeedbackText type="l" color={look.text.color} style={styles.face}>
              {String.fromCodePoint(option.emoji)}
            </FeedbackText>
            <FeedbackText {...look.text} style={styles.text}>
              {t(option.text)}
            </FeedbackText>
          </View>
        </TRTouchableOpacity>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  scale: { gap: Spacing.SPACING_TEXT_ICON },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SPACING_TEXT_ICON,
    paddingHorizontal: Spacing.NORMAL_PADDING,
    paddingVertical: Spacing.SMALLER_PADDING,
  },
  other: { opacity: 0.2 },
  // Not every face is drawn equally wide.
  face: { minWidth: 25 },
  text: { flexShrink: 1 },
});
