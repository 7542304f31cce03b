import type { ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { type PlaybackState, PlaybackStates, SIZES } from './constants';
import type { TRVideoPlayerProps } from './types';

interface ControlsProps
  extends Pick<TRVideoPlayerProps, 'header' | 'activityIndicator' | 'sliderContainerStyle' | 'fullscreen'> {
  isVisible: boolean;
  opacity: Animated.Value;
  /** A control that is reached by the keyboard shows them. */
  onFocus: () => void;
  state: PlaybackState;
  /** The film is not there yet, or not far enough. */
  isWaiting: boolean;
  mayGoForward: boolean;
  onPlay: () => void;
  onSkip: (direction: 1 | -1) => void;
  onOpenSettings?: () => void;
  /** The last line of the bar. */
  children: ReactNode;
}

const { white } = defaultColors.foundations;

/** All buttons of the film. While they are hidden, presses go through to it. */
export function Controls({
  isVisible,
  opacity,
  onFocus,
  header,
  activityIndicator,
  sliderContainerStyle,
  fullscreen,
  state,
  isWaiting,
  mayGoForward,
  onPlay,
  onSkip,
  onOpenSettings,
  children,
}: ControlsProps) {
  const isPlaying = state === PlaybackStates.Playing;
  const isStopped = state === PlaybackStates.Paused || state === PlaybackStates.Ended;
  const hasFullscreen = fullscreen?.visible === true;
  const isFullscreen = fullscreen?.inFullscreen === true;
  const canSkip = state !== PlaybackStates.Ended;
  /** A browser asks each layer by itself. */
  const layer = isVisible ? styles.layer : styles.hidden;
  return (
    <Animated.View
      onFocus={onFocus}
      style={[StyleSheet.absoluteFill, styles.column, layer, { opacity }]}
      testID="video-player-controls"
    >
      <View style={layer}>{header}</View>
      <View style={[StyleSheet.absoluteFill, styles.middle, layer]}>
        <TRTouchableOpacity
          role="button"
          aria-label={t('accessibility.video_player.video')}
          disabled={isWaiting}
          onPress={onPlay}
          testID="video-player-play"
        >
          {isWaiting ? (
            <TRActivityIndicator size="large" color={white} {...activityIndicator} />
          ) : (
            <TRIcon name={isPlaying ? 'fa-solid fa-pause' : 'fa-solid fa-play'} size={SIZES.playIcon} color={white} />
          )}
        </TRTouchableOpacity>
      </View>
      <View style={[styles.bar, sliderContainerStyle]}>
        <View style={styles.buttons}>
          {hasFullscreen ? (
            <BarButton
              icon={isFullscreen ? 'fa-solid fa-compress' : 'fa-solid fa-expand'}
              label={t(`accessibility.video_player.${isFullscreen ? 'deactivate' : 'activate'}_fullscreen`)}
              onPress={isFullscreen ? fullscreen.exitFullscreen : fullscreen.enterFullscreen}
              testID="video-player-fullscreen"
            />
          ) : (
            <View style={styles.place} />
          )}
          <View style={styles.seeking}>
            {canSkip ? (
              <BarButton
                icon="video-back-10-seconds"
                label={t('accessibility.video_player.back_10_seconds')}
                isDisabled={isWaiting}
                onPress={() => onSkip(-1)}
                testID="video-player-back"
              />
            ) : (
              <View style={styles.place} />
            )}
            <BarButton
              icon={isStopped ? 'fa-solid fa-play' : 'fa-solid fa-pause'}
              label={t(`accessibility.video_player.${isStopped ? 'play' : 'pause'}_button`)}
              isDisabled={isWaiting}
              onPress={onPlay}
              testID="video-player-bar-play"
            />
            {canSkip && mayGoForward ? (
              <BarButton
                icon="video-after-10-seconds"
                label={t('accessibility.video_player.forward_10_seconds')}
                isDisabled={isWaiting}
                onPress={() => onSkip(1)}
                testID="video-player-forward"
              />
            ) : (
              <View style={styles.place} />
            )}
          </View>
          {onOpenSettings ? (
            <BarButton
              icon="fa-solid fa-gear"
              label={t('accessibility.video_player.settings')}
              onPress={onOpenSettings}
              testID="video-player-settings"
            />
          ) : (
            <View style={styles.place} />
          )}
        </View>
        {children}
      </View>
    </Animated.View>
  );
}

interface BarButtonProps {
  icon: IconName;
  label: string;
  isDisabled?: boolean;
  onPress: () => void;
  testID: string;
}

const BarButton = ({ icon, label, isDisabled, onPress, testID }: BarButtonProps) => (
  <TRTouchableOpacity role="button" aria-label={label} disabled={isDisabled} onPress={onPress} testID={testID}>
    <TRIcon name={icon} size={SIZES.barIcon} color={white} />
  </TRTouchableOpacity>
);

const styles = StyleSheet.create({
  column: { justifyContent: 'space-between' },
  layer: { pointerEvents: 'box-none' },
  hidden: { pointerEvents: 'none' },
  middle: { alignItems: 'center', justifyContent: 'center' },
  bar: { paddingTop: 8, paddingHorizontal: 16 },
  buttons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  seeking: { flexDirection: 'row', alignItems: 'center', gap: 24 },
  place: { width: SIZES.barIcon },
});
