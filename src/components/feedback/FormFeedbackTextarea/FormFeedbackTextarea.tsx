import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { FeedbackText } from '@/components/feedback/FeedbackText';
import { useFocusState } from '@/components/fields/TRTextInput/useFocusState';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { TextEntry } from '@/platform/textFields';
import type { TextEntryProps } from '@/platform/textFields/types';
import { raiseLine } from '@/services/fonts/lines';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface FormFeedbackTextareaProps extends TextEntryProps {
  /** Without a text it asks what could be better. */
  label?: string;
}

const { feedbackPopup, foundations, grey, transparent } = defaultColors;

/** Room for whatever a learner wants to add to an answer. */
export function FormFeedbackTextarea({ label, style, onFocus, onBlur, ...props }: FormFeedbackTextareaProps) {
  const question = label || t('what_could_improve');
  const { regular } = useFontStyles('inter');
  const [isFocused, focusTracking] = useFocusState({ onFocus, onBlur });
  const labelId = useId();
  return (
    <View style={styles.field}>
      <View style={styles.divider} />
      <FeedbackText type="bold" nativeID={labelId}>
        {question}
      </FeedbackText>
      <TextEntry
        aria-label={question}
        aria-labelledby={labelId}
        placeholder={t('type_something')}
        {...props}
        {...focusTracking}
        allowFontScaling={false}
        multiline
        placeholderTextColor={grey.light}
        selectionColor={grey.medium}
        style={[regular, styles.input, raiseLine(styles.input), isFocused && styles.focused, style]}
        underlineColorAndroid={transparent}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: Spacing.NORMAL_PADDING },
  divider: { height: 1, backgroundColor: feedbackPopup.lightGrey },
  input: {
    height: Metrics.TEXT_AREA_HEIGHT,
    padding: Spacing.SPACING_TEXT_ICON,
    borderWidth: 1,
    borderColor: feedbackPopup.black,
    backgroundColor: foundations.white,
    color: feedbackPopup.black,
    fontSize: 16,
    lineHeight: 19,
    // Inside of a field the sides are those of the screen.
    textAlign: isRTLMode() ? 'right' : 'left',
    textAlignVertical: 'top',
  },
  focused: { borderColor: grey.light },
});
