import { Fragment, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { Milliseconds } from '@/utils/TimeHelper';

type Unit = 'D' | 'H' | 'M' | 'S';

interface TRCountDownProps {
  /** Another one begins anew. */
  id?: string;
  /** Seconds. Another number begins anew, too. */
  until?: number;
  running?: boolean;
  /** Of the digits, and from it that of their boxes. */
  size?: number;
  timeToShow?: Unit[];
  timeLabels?: Partial<Record<'d' | 'h' | 'm' | 's', string>>;
  showSeparator?: boolean;
  style?: StyleProp<ViewStyle>;
  digitStyle?: StyleProp<ViewStyle>;
  digitTxtStyle?: StyleProp<TextStyle>;
  timeLabelStyle?: StyleProp<TextStyle>;
  separatorStyle?: StyleProp<TextStyle>;
  onChange?: (secondsLeft: number) => void;
  onPress?: () => void;
  onFinish?: () => void;
}

const ALL_UNITS: Unit[] = ['D', 'H', 'M', 'S'];
const LABELS = { d: 'Days', h: 'Hours', m: 'Minutes', s: 'Seconds' };

const UNITS = {
  D: { label: 'd', read: (seconds: number) => Math.floor(seconds / 86400) },
  H: { label: 'h', read: (seconds: number) => Math.floor(seconds / 3600) % 24 },
  M: { label: 'm', read: (seconds: number) => Math.floor(seconds / 60) % 60 },
  S: { label: 's', read: (seconds: number) => seconds % 60 },
} as const;

/** Two digits, also of longer numbers. */
const toDigits = (value: number): string => `0${value}`.slice(-2);

/** What passes while nobody counts, as in a hidden tab or during sleep, is gone as well. */
function useSecondsLeft(until: number, id: string, isRunning: boolean): number {
  const start = Math.max(Math.trunc(until), 0);
  const key = `${id} ${start}`;
  const [count, setCount] = useState({ key, left: start });
  if (count.key !== key) setCount({ key, left: start });

  const run = useEffectEvent(() => {
    const end = Date.now() + count.left * Milliseconds.second;
    return setInterval(() => {
      const left = Math.max(Math.ceil((end - Date.now()) / Milliseconds.second), 0);
      setCount((former) => (former.left > 0 ? { key, left } : former));
    }, Milliseconds.second);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: Another countdown has another end.
  useEffect(() => {
    if (!isRunning) return undefined;
    const ticker = run();
    return () => clearInterval(ticker);
  }, [key, isRunning]);

  return count.left;
}

/** Days, hours, minutes and seconds that are left. */
export function TRCountDown({
  id = 'Countdown',
  until = 0,
  running = true,
  size = 15,
  timeToShow = ALL_UNITS,
  timeLabels = LABELS,
  showSeparator = false,
  style,
  digitStyle,
  digitTxtStyle,
  timeLabelStyle,
  separatorStyle,
  onChange,
  onPress,
  onFinish,
}: TRCountDownProps) {
  const left = useSecondsLeft(until, id, running);
  const report = useEffectEvent(() => {
    onChange?.(left);
    if (left === 0) onFinish?.();
  });
  const isFirst = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: Told of each change.
  useEffect(() => {
    if (!isFirst.current) report();
    isFirst.current = false;
  }, [left]);

  const box = { width: 2.3 * size, height: 2.6 * size };
  const digits = { fontSize: size, lineHeight: 1.3 * size };
  return (
    <TRTouchableOpacity role="timer" disabled={!onPress} onPress={onPress} style={[styles.row, style]}>
      {ALL_UNITS.filter((unit) => timeToShow.includes(unit)).map((unit, index) => (
        <Fragment key={unit}>
          {showSeparator && index > 0 && (
            <TRStyledText type="bold" style={[styles.text, { fontSize: 1.2 * size }, separatorStyle]}>
              :
            </TRStyledText>
          )}
          <View style={styles.unit}>
            <View style={[styles.box, box, digitStyle]}>
              <TRStyledText type="bold" style={[styles.text, digits, digitTxtStyle]}>
                {toDigits(UNITS[unit].read(left))}
              </TRStyledText>
            </View>
            {timeLabels[UNITS[unit].label] ? (
              <TRStyledText style={[styles.text, styles.label, { fontSize: size / 1.8 }, timeLabelStyle]}>
                {timeLabels[UNITS[unit].label]}
              </TRStyledText>
            ) : null}
          </View>
        </Fragment>
      ))}
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  unit: { alignItems: 'center', marginHorizontal: 1 },
  box: { alignItems: 'center', justifyContent: 'center', borderRadius: 5, backgroundColor: '#FAB913' },
  text: { color: 'black' },
  label: { marginVertical: 2 },
});
