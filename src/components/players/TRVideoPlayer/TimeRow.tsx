import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRSlider } from '@/components/fields/TRSlider/TRSlider';
import { toPlayingTime } from '@/components/players/playingTime';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { backgroundColorOpacity, defaultColors } from '@/theme/colors';
import { type Followed, useValue } from '@/utils/value';
import type { TRVideoPlayerProps } from './types';

interface TimeRowProps extends Pick<TRVideoPlayerProps, 'timeVisible' | 'slider' | 'textStyle'> {
  position: Followed<number>;
  duration: number;
  isDisabled: boolean;
  onSlidingStart: () => void;
  onSlidingComplete: (position: number) => void;
}

const { white } = defaultColors.foundations;

/** Milliseconds that an arrow key goes on or back. */
const KEY_STEP = 5000;

/** Where the film is, and the way to other places in it. */
export function TimeRow({
  position,
  duration,
  timeVisible = true,
  slider: { visible = true, thumbStyle, style, ...colors } = {},
  textStyle,
  isDisabled,
  ...sliding
}: TimeRowProps) {
  const current = useValue(position);
  const [now, length] = [current, duration].map(toPlayingTime);
  const text = { type: device.isTablet() ? 'm' : 'regular', color: white, style: textStyle } as const;
  return (
    <View style={styles.row}>
      {timeVisible && (
        <TRStyledText
          {...text}
          aria-label={t('accessibility.video_player.video_current_time', { time: now })}
          testID="video-player-position"
        >
          {now}
        </TRStyledText>
      )}
      <View style={styles.slider}>
        {visible && (
          <TRSlider
            describe={toPlayingTime}
            isDisabled={isDisabled}
            isNeverMirrored
            label={t('accessibility.video_player.video')}
            max={duration}
            maximumTrackColor={backgroundColorOpacity(white, 0.5)}
            minimumTrackColor={white}
            step={KEY_STEP}
            style={[styles.track, style]}
            testID="video-player-slider"
            thumbStyle={[styles.thumb, thumbStyle]}
            value={current}
            {...colors}
            {...sliding}
          />
        )}
      </View>
      {timeVisible && (
        <TRStyledText
          {...text}
          aria-label={t('accessibility.video_player.video_total_duration', { time: length })}
          testID="video-player-duration"
        >
          {length}
        </TRStyledText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 40 },
  slider: { flex: 1 },
  track: { marginHorizontal: 16 },
  thumb: { width: 14, height: 14, backgroundColor: white },
});
