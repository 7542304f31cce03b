import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { useBackButton } from './useLeaving';

const SIZE = 28;

/** Leads out of the full screen. So does Back, which is heard here before the page hears it. */
export function TRStepFullScreenExitHeader({ onFullscreenExit }: { onFullscreenExit: () => void }) {
  useBackButton(onFullscreenExit);
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={t('close')}
      onPress={onFullscreenExit}
      style={styles.place}
      testID="step_screen_full_screen_exit_header"
    >
      <View style={styles.circle}>
        <TRIcon name="fa-solid fa-xmark-large" size={10} color={defaultColors.foundations.white} />
      </View>
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 10, end: Metrics.GRIDx1, zIndex: 1 },
  circle: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: defaultColors.default.blue.secondary900,
  },
});
