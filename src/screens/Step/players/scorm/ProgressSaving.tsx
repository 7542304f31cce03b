/*
 * Lays an opaque sheet with a text and a moving bar over its parent. It has no timer and reports
 * nothing back: `duration` only sets the pace of the bar, and the parent decides when to mount and
 * remove it.
 */
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRAnimatedProgressBar } from '@/components/status/TRAnimatedProgressBar/TRAnimatedProgressBar';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface ProgressSavingProps {
  /** Milliseconds. */
  duration: number;
}

/** Covers a package while it reports its last values. */
export function ProgressSaving({ duration }: ProgressSavingProps) {
  const { primary } = useCustomizationColors();
  // Follows the orientation, so the width is worked out anew when the device is turned.
  const width = Metrics.getReadableWidthStyle(useScreenOrientation());
  return (
    <View role="status" style={styles.cover} testID="progress_saving">
      <View style={width}>
        <TRStyledText type="bold" style={styles.text}>
          {t('progress_saving')}
        </TRStyledText>
        <TRAnimatedProgressBar
          height={8}
          barColor={primary}
          backgroundColor={defaultColors.default.blue.secondary900Transparent}
          rounded
          duration={duration}
        />
      </View>
    </View>
  );
}

/**
 * `absoluteFill` takes the sheet out of the layout, so what lies beneath keeps its size. It has to
 * be rendered after that content to lie on top.
 */
const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: defaultColors.foundations.white,
  },
  text: { marginBottom: Metrics.GRIDx3, textAlign: 'center' },
});
