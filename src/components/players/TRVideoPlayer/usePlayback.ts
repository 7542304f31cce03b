import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { usePlayInSight } from '@/components/hooks/usePlayInSight';
import logo from '@/components/media/TRVideo/logo.png';
import { t } from '@/i18n/i18n';
import { generateThumbnail, prepareSound } from '@/platform/video';
import type { PlaybackStatus, VideoHandle } from '@/platform/video/types';
import { Milliseconds } from '@/utils/durations';
import { clamp } from '@/utils/numbers';
import { createValue } from '@/utils/value';
import { ErrorSeverity, type PlaybackState, PlaybackStates, SEEK_STEP } from './constants';
import type { PlayerError, TRVideoPlayerProps } from './types';

const { Playing, Paused, Buffering, Ended } = PlaybackStates;

/** Milliseconds in which a film should show its first picture. */
const PATIENCE = 1000;

const getMinute = () => Math.floor(Date.now() / Milliseconds.minute);

const logError = ({ type, message, obj }: PlayerError) =>
  console.warn(`[VideoPlayer] ${type} Error - ${message}:`, obj);

function toState({ position, duration, isPlaying, isBuffering, didJustFinish }: PlaybackStatus): PlaybackState {
  if (didJustFinish || position === duration) return Ended;
  if (!isPlaying) return Paused;
  return isBuffering ? Buffering : Playing;
}

type PlaybackProps = Pick<
  TRVideoPlayerProps,
  'videoProps' | 'errorCallback' | 'playbackCallback' | 'onPlayRefused' | 'isForwardingVideosRestricted'
> & { onEnd: () => void };

/** What the film does, and how it is told to. */
export function usePlayback({
  videoProps,
  errorCallback = logError,
  playbackCallback,
  onPlayRefused,
  isForwardingVideosRestricted = false,
  onEnd,
}: PlaybackProps) {
  const {
    source,
    shouldPlay = false,
    isVideoAutoPlayEnabled = true,
    startPosition = 0,
    isMuted,
    isLooping,
  } = videoProps;
  const ownRef = useRef<VideoHandle>(null);
  const video = videoProps.ref ?? ownRef;
  const uri = source?.uri;
  const { isInSight, notePlaying } = usePlayInSight(video);

  const [errorText, setErrorText] = useState(uri ? undefined : '`Source` is a required in `videoProps`');
  const [state, setState] = useState<PlaybackState>(Paused);
  const [duration, setDuration] = useState(0);
  const [rate, setRate] = useState(1);
  const [picture, setPicture] = useState<string | null>();
  // The position changes all the time: only what shows it is drawn for that.
  const [position] = useState(() => createValue(startPosition));
  /** Another one makes the film anew. */
  const [elementKey, setElementKey] = useState(getMinute);
  const hasPicture = useRef(false);

  const follow = (status: PlaybackStatus) => {
    position.set(status.position);
    setDuration(status.duration ?? 0);
    setState(toState(status));
  };

  const play = async (): Promise<boolean> => {
    setState(Playing);
    const isPlaying = (await video.current?.play()) ?? false;
    if (!isPlaying) setState(Paused);
    return isPlaying;
  };
  const pause = () => {
    video.current?.pause();
    setState(Paused);
  };
  const seek = (target: number) => {
    video.current?.seek(target);
    position.set(target);
  };

  const open = useEffectEvent(async () => {
    if (!uri) return;
    hasPicture.current = false;
    const status = await video.current?.load({ uri }, { isMuted, isLooping, position: position.get() });
    if (status) follow(status);
    if (status && rate !== 1) video.current?.setRate(rate);
    if (shouldPlay && !(status && isInSight() && (await play()))) onPlayRefused?.();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: Each element loads the film by itself.
  useEffect(() => {
    void open();
    const watchdog = setTimeout(() => {
      if (!hasPicture.current) setElementKey(getMinute);
    }, PATIENCE);
    return () => clearTimeout(watchdog);
  }, [elementKey]);

  const prepare = useEffectEvent(() => {
    prepareSound().catch((obj) =>
      errorCallback({ type: ErrorSeverity.NonFatal, message: 'Audio.setAudioModeAsync', obj }),
    );
    if (uri && !isVideoAutoPlayEnabled) void generateThumbnail(uri).then(setPicture);
  });
  useEffect(() => prepare(), []);

  return {
    video,
    elementKey,
    errorText,
    state,
    position,
    duration,
    rate,
    poster: isVideoAutoPlayEnabled ? undefined : picture ? { uri: picture } : logo,
    isWaiting: state === Buffering || duration === 0,

    togglePlay: () => {
      if (state === Playing) return pause();
      if (state === Ended) seek(0);
      return void play();
    },
    /** 1 is forward, -1 back. False when that is not allowed. */
    skip: (direction: 1 | -1): boolean => {
      if (direction > 0 && isForwardingVideosRestricted) return false;
      seek(clamp(position.get() + direction * SEEK_STEP, 0, duration));
      if (state !== Playing) setState(Paused);
      return true;
    },
    startSlide: () => {
      if (state === Playing) pause();
    },
    endSlide: (target: number) => {
      seek(target);
      void play();
    },
    changeRate: (changed: number) => {
      setRate(changed);
      video.current?.setRate(changed);
    },

    onStatus: (status: PlaybackStatus) => {
      playbackCallback?.(status);
      notePlaying(status.isPlaying);
      follow(status);
      if (status.didJustFinish) onEnd();
    },
    onError: (reason?: string, isFinal = false) => {
      const explained = isFinal ? reason : reason && `Encountered a fatal error during playback: ${reason}`;
      const message = explained || t('something_went_wrong');
      setErrorText(message);
      errorCallback({ type: ErrorSeverity.Fatal, message, obj: {}, isFinal });
    },
    onFirstPicture: () => {
      hasPicture.current = true;
    },
  };
}
