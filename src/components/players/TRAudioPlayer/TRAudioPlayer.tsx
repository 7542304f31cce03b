import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRSlider } from '@/components/fields/TRSlider/TRSlider';
import { toPlayingTime } from '@/components/players/playingTime';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { FULL_VOLUME, type SoundOptions, useSound } from './useSound';

interface TRAudioPlayerProps extends SoundOptions {
  /** Of the buttons, and of what has been played. */
  primary?: string;
}

const isTablet = device.isTablet();
const BUTTON_SIZE = isTablet ? 52 : 40;
const SPEAKER_SIZE = isTablet ? 40 : 35;

const NARROWNESS = SPEAKER_SIZE / 10;

/** Milliseconds that an arrow key goes on or back. */
const SEEK_STEP = 5000;
const VOLUME_STEP = 10;

const writeVolume = (volume: number): string => `${Math.round(volume)} %`;

/** Plays one sound. */
export function TRAudioPlayer({ primary = defaultColors.primary, ...options }: TRAudioPlayerProps) {
  const { status, hasFailed, volume, ...sound } = useSound(options);
  if (hasFailed) {
    return (
      <TREmptyContent iconName="fa-solid fa-face-frown" text={t('something_went_wrong')} testID="audio-player-failed" />
    );
  }
  const isLoading = !status;
  const { position = 0, duration, isPlaying = false, isBuffering = false } = status ?? {};
  const times = duration === undefined ? '' : `${toPlayingTime(position)} / ${toPlayingTime(duration)}`;

  return (
    <View testID="audio-player">
      <TRSlider
        value={position}
        max={duration ?? 0}
        step={SEEK_STEP}
        describe={toPlayingTime}
        label={t('accessibility.audio_player.position')}
        isDisabled={duration === undefined}
        onSlidingStart={sound.startSlide}
        onSlidingComplete={sound.seek}
        thumbStyle={{ backgroundColor: primary }}
        minimumTrackColor={primary}
        maximumTrackColor={defaultColors.foundations.outlineCards}
        testID="audio-player-position"
      />
      <TRStyledText align="right" style={styles.times} testID="audio-player-times">
        {isLoading || isBuffering ? t('loading') : times}
      </TRStyledText>
      <View style={[styles.row, styles.buttons, isLoading && styles.waiting]}>
        <RoundButton
          icon={isPlaying ? 'fa-solid fa-circle-pause' : 'fa-solid fa-circle-play'}
          label={t(isPlaying ? 'accessibility.video_player.pause_button' : 'accessibility.video_player.play_button')}
          color={primary}
          disabled={isLoading}
          onPress={sound.turn}
          testID="audio-player-play"
        />
        <RoundButton
          icon="fa-solid fa-circle-stop"
          label={t('accessibility.audio_player.stop_button')}
          color={primary}
          disabled={isLoading}
          onPress={sound.stop}
          testID="audio-player-stop"
        />
      </View>
      <View style={[styles.row, styles.volume]}>
        <Speaker icon={volume === 0 ? 'fa-solid fa-volume-slash' : 'fa-solid fa-volume-low'} />
        <TRSlider
          value={volume}
          max={FULL_VOLUME}
          step={VOLUME_STEP}
          describe={writeVolume}
          label={t('accessibility.audio_player.volume')}
          onChange={sound.changeVolume}
          thumbStyle={styles.volumeThumb}
          minimumTrackColor={defaultColors.grey.medium}
          maximumTrackColor={defaultColors.foundations.outlineCards}
          style={styles.volumeTrack}
          testID="audio-player-volume"
        />
        <Speaker icon="fa-solid fa-volume-high" />
      </View>
    </View>
  );
}

interface RoundButtonProps {
  icon: IconName;
  label: string;
  color: string;
  disabled: boolean;
  onPress: () => void;
  testID: string;
}

const RoundButton = ({ icon, label, color, ...props }: RoundButtonProps) => (
  <TRTouchableOpacity {...props} role="button" aria-label={label}>
    <TRIcon name={icon} size={BUTTON_SIZE} color={color} />
  </TRTouchableOpacity>
);

const Speaker = ({ icon }: { icon: IconName }) => {
  // A narrow drawing fills its square with a larger speaker.
  const isNarrow = icon === 'fa-solid fa-volume-low';
  return (
    <TRIcon
      name={icon}
      size={isNarrow ? SPEAKER_SIZE - 2 * NARROWNESS : SPEAKER_SIZE}
      color={defaultColors.grey.medium}
      style={[isNarrow && styles.narrow, isRTLMode() && styles.mirrored]}
    />
  );
};

const styles = StyleSheet.create({
  times: { marginTop: Metrics.GRIDx1 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  buttons: { gap: Metrics.GRIDx2, marginVertical: Metrics.GRIDx4 },
  waiting: { opacity: 0.8 },
  volume: { alignSelf: 'center', width: isTablet ? 300 : 200 },
  volumeTrack: { flex: 1 },
  volumeThumb: { width: 6, borderRadius: 0, backgroundColor: defaultColors.grey.medium },
  narrow: { margin: NARROWNESS },
  mirrored: { transform: [{ scaleX: -1 }] },
});
