import { useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import type { VideoViewProps } from '@/platform/video/types';
import { VideoView } from '@/platform/video/VideoView';
import { backgroundColorOpacity, defaultColors } from '@/theme/colors';
import logo from './logo.png';
import { type FilmOptions, useFilm } from './useFilm';

interface TRVideoProps extends FilmOptions, Pick<VideoViewProps, 'useNativeControls' | 'testID' | 'aria-label'> {
  /** A press anywhere opens the film on the whole screen. */
  displayOnlyInFullScreen?: boolean;
  /** Shows the film's length in a corner. */
  showDuration?: boolean;
  /** At all times, and not only until the film is loaded. */
  showPlayButton?: boolean;
  /** False takes their effect from the play button and from the press that fills the screen. */
  shouldStartPlaying?: boolean;
  isTheVideoInSmallSize?: boolean;
  borderRadius?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

const { white } = defaultColors.foundations;

/** Plays a film. Another `uri` counts from the next load on: owners who change it give a key. */
export function TRVideo(props: TRVideoProps) {
  const {
    shouldLoadOnMount = true,
    fromFullScreen = false,
    displayOnlyInFullScreen = false,
    showDuration = false,
    showPlayButton = false,
    shouldStartPlaying = true,
    isTheVideoInSmallSize = false,
    borderRadius = 0,
    containerStyle,
    useNativeControls = true,
    testID = 'video_step_screen_video_player',
    'aria-label': label = t('accessibility.video_player.video'),
  } = props;
  const { video, phase, errorText, duration, picture, load, onStatus, onError } = useFilm(props);
  const isFullscreenAsked = useRef(false);

  const showFullscreen = async () => {
    if (isFullscreenAsked.current || !shouldStartPlaying) return;
    isFullscreenAsked.current = true;
    isFullscreenAsked.current = (await video.current?.enterFullscreen()) ?? false;
  };
  const onFullscreenChange = (isFullscreen: boolean) => {
    if (!displayOnlyInFullScreen || isFullscreen) return;
    isFullscreenAsked.current = false;
    video.current?.pause();
  };

  const rounded = { borderRadius };
  const largeIcon = device.isTablet() ? 80 : 50;
  const player = (
    <View style={[styles.container, rounded, containerStyle]}>
      {errorText !== undefined ? (
        <TREmptyContent text={errorText} iconName="fa-solid fa-circle-play" color={white} />
      ) : (
        <>
          <VideoView
            ref={video}
            poster={shouldLoadOnMount ? undefined : picture ? { uri: picture } : logo}
            // Beneath the play button they would only be in the way.
            useNativeControls={useNativeControls && phase === 'loaded'}
            onStatus={onStatus}
            onError={onError}
            onFullscreenChange={onFullscreenChange}
            style={[StyleSheet.absoluteFill, rounded]}
            testID={testID}
            aria-label={label}
          />
          {(showPlayButton || phase === 'waiting') && (
            <TRTouchableOpacity
              onPress={load}
              disabled={!shouldStartPlaying || phase === 'loading'}
              role="button"
              aria-label={t('accessibility.video_player.play_button')}
              style={[StyleSheet.absoluteFill, styles.button, !fromFullScreen && styles.backdrop, rounded]}
              testID="video-play-button"
            >
              <TRIcon name="fa-solid fa-play" size={isTheVideoInSmallSize ? 20 : largeIcon} color={white} />
            </TRTouchableOpacity>
          )}
          {phase === 'loading' && <TRLoader cover color={white} />}
          {showDuration && duration !== '' && (
            <View style={styles.badge}>
              <TRStyledText type="sSemiBold" color={white}>
                {duration}
              </TRStyledText>
            </View>
          )}
        </>
      )}
    </View>
  );
  if (!displayOnlyInFullScreen) return player;

  return (
    <TRTouchableWithoutFeedback
      onPress={showFullscreen}
      role="button"
      accessibilityLabel={t('accessibility.video_player.activate_fullscreen')}
      testID="video-fullscreen-area"
    >
      {player}
    </TRTouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: defaultColors.black },
  button: { alignItems: 'center', justifyContent: 'center' },
  backdrop: { backgroundColor: backgroundColorOpacity(defaultColors.black, 0.5) },
  // The system's controls lie beneath it.
  badge: {
    position: 'absolute',
    start: 6,
    bottom: 6,
    paddingHorizontal: 4,
    borderRadius: 4,
    backgroundColor: defaultColors.black,
    pointerEvents: 'none',
  },
});
