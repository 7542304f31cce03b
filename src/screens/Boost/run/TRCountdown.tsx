import type { StyleProp, TextStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useCountdown } from '@/components/hooks/useCountdown';
import { useIsInSight } from '@/components/hooks/useIsInSight';
import type { TextStyleName } from '@/theme/textStyles';

interface TRCountdownProps {
  /** In seconds. */
  timeToCountdown: number;
  textStyles?: StyleProp<TextStyle>;
  textType?: TextStyleName;
  textColor?: string;
  onTimeoutFinish?: () => void;
}

/** Tells the seconds that are left. While nobody sees them they do not pass. */
export function TRCountdown({
  timeToCountdown,
  textStyles,
  textType = 'regular',
  textColor,
  onTimeoutFinish,
}: TRCountdownProps) {
  const { timer } = useCountdown(timeToCountdown, onTimeoutFinish, !useIsInSight());
  return (
    <TRStyledText type={textType} color={textColor} style={textStyles} testID="boost-countdown">
      {timer}
    </TRStyledText>
  );
}
