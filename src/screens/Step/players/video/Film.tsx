import { useEffect, useRef, useState } from 'react';
import { BACKGROUND_COLOR } from '@/components/players/TRVideoPlayer/constants';
import { TRVideoPlayer } from '@/components/players/TRVideoPlayer/TRVideoPlayer';
import { t } from '@/i18n/i18n';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import type { VideoHandle } from '@/platform/video/types';
import { doNothing } from '@/utils/doNothing';
import type { Size } from '../document/fitPicture';
import type { TRStepVideoStepProps } from './types';
import { useFilmReports } from './useFilmReports';
import { useOrientation } from './useOrientation';
import { usePosition } from './usePosition';

interface FilmProps extends TRStepVideoStepProps {
  address: string;
  /** Of the area around it. */
  size: Size;
  onError: (text: string) => void;
}

/** What a film means for its step: time, activity, and where the learner goes on the next day. */
export function Film(props: FilmProps) {
  const {
    address,
    size: { width, height },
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
  // The network comes and goes, and the film's address with it. What plays has minutes in store.
  const [source] = useState({ uri: content?.systemUri ? FILE_SYSTEM_PATH + content.systemUri : address });
  const { startPosition, notePosition } = usePosition(props);
  const report = useFilmReports(props);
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
      videoProps={{
        source,
        startPosition,
        shouldPlay: isVideoAutoPlayEnabled,
        isVideoAutoPlayEnabled,
        ref: video,
      }}
      errorCallback={() => onError(t('something_went_wrong'))}
      fullscreen={{
        visible: true,
        inFullscreen: isFullscreen,
        enterFullscreen: () => onFullScreen(true),
        exitFullscreen: () => onFullScreen(false),
      }}
      isForwardingVideosRestricted={isForwardingVideosRestricted}
      onPlayRefused={() => onShouldPauseMinTimeSpent(true)}
      playbackCallback={(status) => {
        notePosition(status);
        report(status);
      }}
      settings={{ visible: true }}
      sliderContainerStyle={{ paddingHorizontal: 16, backgroundColor: BACKGROUND_COLOR }}
      style={{ width, height: isFullscreen && hasDescription ? height - 16 : height }}
      subtitles={content?.tracks}
      testID="video_step_screen_video_player"
    />
  );
}
