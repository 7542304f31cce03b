/*
 * Draws a bordered text button in a light and a dark look and passes presses on to its owner. The
 * props alone decide its look and whether it reacts; it keeps no state.
 */
import { StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { FeedbackText } from '@/components/feedback/FeedbackText';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';

interface TRButtonFeedbackProps {
  /**
   * Both drawn and read out as the button's label.
   */
  text: string;
  onPress?: () => void;
  /**
   * False blocks the press and fades the whole button to an opacity of 0.2.
   */
  canPress?: boolean;
  /** White on black. */
  isDark?: boolean;
  testID?: string;
}

const { feedbackPopup, foundations } = defaultColors;

/** The button of the questionnaires. */
export const TRButtonFeedback = ({
  text,
  onPress = doNothing,
  canPress = true,
  isDark = false,
  testID,
}: TRButtonFeedbackProps) => (
  <TRTouchableOpacity role="button" aria-label={text} disabled={!canPress} onPress={onPress} testID={testID}>
    <View style={[styles.box, isDark && styles.dark, !canPress && styles.disabled]}>
      {isDark && <View style={styles.innerEdge} />}
      <FeedbackText type="sSemiBold" align="center" color={isDark ? foundations.white : feedbackPopup.black}>
        {text}
      </FeedbackText>
    </View>
  </TRTouchableOpacity>
);

/**
 * The end and bottom borders are 3 wide against 1 on the other sides, which makes the button look
 * raised. In the dark look they would merge with the black fill, so `innerEdge` draws a white line
 * just inside them.
 */
const styles = StyleSheet.create({
  box: {
    paddingHorizontal: Spacing.NORMAL_PADDING,
    paddingVertical: Spacing.SMALLER_PADDING,
    borderColor: feedbackPopup.black,
    borderTopWidth: 1,
    borderStartWidth: 1,
    borderEndWidth: 3,
    borderBottomWidth: 3,
    backgroundColor: foundations.white,
  },
  dark: { backgroundColor: feedbackPopup.black },
  disabled: { opacity: 0.2 },
  innerEdge: {
    ...StyleSheet.absoluteFill,
    borderColor: foundations.white,
    borderEndWidth: 1.5,
    borderBottomWidth: 1.5,
  },
});
