import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

/** Why something did not work. A screen reader says it at once. */
export const LoginError = ({ text, testID }: { text: string; testID: string }) => (
  <TRStyledText
    align="center"
    color={defaultColors.pills.finished}
    forceColor
    role="alert"
    style={Metrics.LOGIN_INPUT_WIDTH}
    testID={testID}
  >
    {text}
  </TRStyledText>
);
