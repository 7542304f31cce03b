import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { defaultColors } from '@/theme/colors';
import { fontsScales } from '@/theme/typography';
import { TimeHelper } from '@/utils/TimeHelper';
import { TRTimerCountdown, type TRTimerCountdownProps } from './TRTimerCountdown';

const HOUR = 3600;

/** The duration decides about the hours: they do not disappear on the way. */
const formatTimeLeft = (elapsed: number, total: number): string =>
  TimeHelper.timeToHoursMinsSecsStr(total - elapsed, total >= HOUR);

interface TRTimerCountdownHeaderProps extends Omit<TRTimerCountdownProps, 'onChange' | 'updateText'> {
  onCurrentTimer?: TRTimerCountdownProps['onChange'];
}

/** A countdown written as on a clock. */
export const TRTimerCountdownHeader = memo(function TRTimerCountdownHeader({
  onCurrentTimer,
  ...props
}: TRTimerCountdownHeaderProps) {
  const { bold } = useFontStyles();
  return (
    <View style={styles.row}>
      <TRTimerCountdown
        updateText={formatTimeLeft}
        onChange={onCurrentTimer}
        textStyle={[styles.text, bold]}
        {...props}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { ...fontsScales.default, textAlign: 'center', color: defaultColors.grey.medium },
});
