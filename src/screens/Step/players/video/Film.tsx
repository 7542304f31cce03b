import { type RefObject, useEffect, useRef, useState } from 'react';
import { BACKGROUND_COLOR } from '@/components/players/TRVideoPlayer/constants';
import { TRVideoPlayer } from '@/components/players/TRVideoPlayer/TRVideoPlayer';
import { t } from '@/i18n/i18n';
import type { VideoHandle } from '@/platform/video/types';
import { doNothing } from '@/utils/doNothing';
import type { Size } from '../document/fitPicture';
import type { TRStepVideoStepProps } from './types';
import { useFilmReports } from './useFilmReports';
import { useOrientation } from './useOrientation';
import type { FilmPlace } from './usePosition';
import { useStalls } from './useStalls';

interface FilmProps extends TRStepVideoStepProps {
  address: string;
  /** Where it begins. Kept up to date. */
  place: RefObject<FilmPlace>;
  /** Of the area around it. */
  size: Size;
  onPlaying: () => void;
  /** The film waits for more of its file, or does so no longer. */
  onStall: (isStalled: boolean) => void;
  /** `isFinal` when no other try would help. */
  onError: (text: string, isFinal?: boolean) => void;
}

/** What a film means for its step: time, activity, and where the learner goes on the next day. */
export function Film(props: FilmProps) {
  const {
    address: uri,
    place,
    size: { width, height },
    onPlaying,
    onStall,
    onError,
    content,
    isFullscreen = false,
    hasDescription = false,
    isForwardingVideosRestricted,
    isVideoAutoPlayEnabled = false,
    isMinTimePaused = false,
    onFullScreen = doNothing,
    onShouldPauseMinTimeSpent = doNothing,
  } = props;
  const video = useRef<VideoHandle>(null);
  const [start] = useState(() => place.current);
  const report = useFilmReports(props);
  const followStalls = useStalls((isStalled) => {
    onStall(isStalled);
    if (place.current.isPlaying) onShouldPauseMinTimeSpent(isStalled);
  });
  useOrientation(isFullscreen);

  const wasPaused = useRef(isMinTimePaused);
  useEffect(() => {
    if (wasPaused.current === isMinTimePaused) return;
    wasPaused.current = isMinTimePaused;
    if (isMinTimePaused) video.current?.pause();
    else void video.current?.play();
  }, [isMinTimePaused]);

  return (
    <TRVideoPlayer
      key={uri}
      videoProps={{
        source: { uri },
        startPosition: start.position,
        shouldPlay: start.isPlaying && !isMinTimePaused,
        isVideoAutoPlayEnabled,
        ref: video,
      }}
      errorCallback={({ message, isFinal }) => onError(isFinal ? message : t('something_went_wrong'), isFinal)}
      fullscreen={{
        visible: true,
        inFullscreen: isFullscreen,
        enterFullscreen: () => onFullScreen(true),
        exitFullscreen: () => onFullScreen(false),
      }}
      isForwardingVideosRestricted={isForwardingVideosRestricted}
      onPlayRefused={() => onShouldPauseMinTimeSpent(true)}
      playbackCallback={(status) => {
        place.current = status;
        onPlaying();
        report(status);
        followStalls(status);
      }}
      settings={{ visible: true }}
      sliderContainerStyle={{ paddingHorizontal: 16, backgroundColor: BACKGROUND_COLOR }}
      style={{ width, height: isFullscreen && hasDescription ? height - 16 : height }}
      subtitles={content?.tracks}
      testID="video_step_screen_video_player"
    />
  );
}
