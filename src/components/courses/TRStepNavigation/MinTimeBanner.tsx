import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import type { TRTimerCountdownProps } from '@/components/status/TRTimerCountdown/TRTimerCountdown';
import { TRTimerCountdownHeader } from '@/components/status/TRTimerCountdown/TRTimerCountdownHeader';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { fontsScales } from '@/theme/typography';

export interface MinTimeBannerProps {
  /** Seconds. */
  timer?: number;
  shouldPauseTimer?: boolean;
  onCurrentTimer?: TRTimerCountdownProps['onChange'];
  onTimeElapsed: () => void;
  onOpenMinTimeInfoModal?: () => void;
  isFullscreen?: boolean;
  /** The banner goes on counting, unseen, while a film fills the screen. */
  isVideoFullScreen?: boolean;
}

const { info, lightInfo } = defaultColors.status;

/** The time that the learner still has to spend on a step. */
export function MinTimeBanner({
  timer = 0,
  shouldPauseTimer = false,
  onCurrentTimer,
  onTimeElapsed,
  onOpenMinTimeInfoModal,
  isFullscreen = false,
  isVideoFullScreen = false,
}: MinTimeBannerProps) {
  const { bold } = useFontStyles();
  return (
    <TRTouchableOpacity
      role="button"
      disabled={isVideoFullScreen}
      onPress={onOpenMinTimeInfoModal}
      style={[styles.banner, isVideoFullScreen && styles.unseen]}
      testID="step-navigation-timer"
    >
      <View style={styles.row}>
        <TRStyledText align="center" color={lightInfo} numberOfLines={1} testID="step-navigation-timer-text">
          {t('time_remaining')}
        </TRStyledText>
        <TRIcon name="fa-solid fa-circle-info" size={16} color={lightInfo} />
      </View>
      <TRTimerCountdownHeader
        seconds={timer}
        onCurrentTimer={onCurrentTimer}
        onTimeElapsed={onTimeElapsed}
        shouldPauseTimer={shouldPauseTimer}
        shouldStopTheTimer={!isFullscreen}
        textStyle={[styles.time, bold]}
      />
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  banner: { paddingHorizontal: 20, paddingVertical: 8, backgroundColor: info },
  unseen: { position: 'absolute', opacity: 0 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Metrics.GRIDx2 },
  time: { ...fontsScales.default, textAlign: 'center', color: lightInfo },
});
