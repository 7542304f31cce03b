import { useEffect, useEffectEvent } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import type { TextStyleName } from '@/theme/textStyles';
import { doNothing } from '@/utils/doNothing';
import { useTicks } from './useTicks';

export interface TRTimerCountdownProps {
  seconds?: number;
  updateText?: (elapsed: number, total: number) => string;
  /** Hears every text, with the seconds that are left. */
  onChange?: (text: string, secondsLeft: number) => void;
  onTimeElapsed?: () => void;
  /** Whether it begins by itself. If not, it does when the app comes to the front. */
  shouldStopTheTimer?: boolean;
  shouldPauseTimer?: boolean;
  textStyle?: StyleProp<TextStyle>;
  textType?: TextStyleName;
  containerStyle?: StyleProp<ViewStyle>;
}

const showSecondsLeft = (elapsed: number, total: number): string => String(total - elapsed);

/** Counts down. What passes while the app is not in front does not count. */
export function TRTimerCountdown({
  seconds = 0,
  updateText = showSecondsLeft,
  onChange = doNothing,
  onTimeElapsed = doNothing,
  shouldStopTheTimer = true,
  shouldPauseTimer = false,
  textStyle,
  textType,
  containerStyle,
}: TRTimerCountdownProps) {
  const elapsed = useTicks({
    seconds,
    startsAtOnce: shouldStopTheTimer,
    isPaused: shouldPauseTimer,
    onEnd: onTimeElapsed,
  });
  const text = updateText(elapsed, seconds);
  const secondsLeft = Math.max(seconds - elapsed, 0);
  const report = useEffectEvent(() => onChange(text, secondsLeft));
  // biome-ignore lint/correctness/useExhaustiveDependencies: Told of each second.
  useEffect(() => report(), [secondsLeft]);

  return (
    <View style={containerStyle}>
      <TRStyledText type={textType} style={textStyle}>
        {text}
      </TRStyledText>
    </View>
  );
}
