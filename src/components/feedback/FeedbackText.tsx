import { TRStyledText, type TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';

/** A text of the questionnaires, which look the same for every company. */
export const FeedbackText = (props: TRStyledTextProps) => (
  <TRStyledText fontFamily="inter" color={defaultColors.feedbackPopup.black} useDefaultLineHeight {...props} />
);
