import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { isRTLMode } from '@/i18n/direction';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import { Growth } from './Growth';

interface TRAnimatedProgressBarProps {
  /** Milliseconds until it is full. */
  duration?: number;
  /** Of the track. */
  backgroundColor?: string;
  /** Where the fill begins. It ends in the company's colour. */
  barColor?: string;
  height?: number;
  rounded?: boolean;
}

/** Fills once, and stays full. As wide as its parent. */
export function TRAnimatedProgressBar({
  duration = 3000,
  backgroundColor = defaultColors.default.blue[50],
  barColor = defaultColors.black,
  height = 5,
  rounded = false,
}: TRAnimatedProgressBarProps) {
  const { primary, primaryLight, useGradient } = useCustomizationColors();
  const [start, end] = isRTLMode() ? [RIGHT, LEFT] : [LEFT, RIGHT];
  return (
    <View style={[styles.track, { height, backgroundColor, borderRadius: rounded ? height / 2 : 0 }]}>
      <Growth duration={duration}>
        <LinearGradient
          colors={[barColor, useGradient ? primaryLight : primary]}
          start={start}
          end={end}
          style={styles.fill}
        />
      </Growth>
    </View>
  );
}

const LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0 };

const styles = StyleSheet.create({ track: { width: '100%', overflow: 'hidden' }, fill: { flex: 1 } });
