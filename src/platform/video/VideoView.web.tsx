import {
  type CSSProperties,
  type RefObject,
  type SyntheticEvent,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { explainForeignKind, isForeignKind, lacksPicture } from './foreignKinds';
import { openFilm, waitFor } from './openFilm';
import type { VideoView as Contract, PlaybackStatus, VideoHandle, VideoSource } from './types';

const FULLSCREEN_EVENTS = ['fullscreenchange', 'webkitbeginfullscreen', 'webkitendfullscreen'];

const toMilliseconds = (seconds: number): number => Math.round(seconds * 1000);

const readStatus = (video: HTMLVideoElement, didJustFinish = false): PlaybackStatus => ({
  // At the end of a stream the time can differ from its length.
  position: toMilliseconds(video.ended ? video.duration : video.currentTime),
  duration: Number.isFinite(video.duration) ? toMilliseconds(video.duration) : undefined,
  isPlaying: !video.paused && !video.ended,
  isBuffering: !video.ended && video.readyState < HTMLMediaElement.HAVE_FUTURE_DATA,
  isMuted: video.muted,
  didJustFinish,
});

async function succeeds(attempt: () => Promise<void> | undefined): Promise<boolean> {
  try {
    await attempt();
    return true;
  } catch {
    return false;
  }
}

/** `source` is what was loaded last, and `film` closes it. */
function createHandle(
  element: RefObject<HTMLVideoElement | null>,
  source: RefObject<VideoSource>,
  film: RefObject<AbortController>,
): VideoHandle {
  let mayStart = false;
  const pause = () => {
    mayStart = false;
    element.current?.pause();
  };
  const seek = (position: number) => {
    if (element.current) element.current.currentTime = position / 1000;
  };
  return {
    load: async ({ uri, extension }, { isMuted = false, isLooping = false, position = 0 } = {}) => {
      const video = element.current;
      film.current.abort();
      film.current = new AbortController();
      source.current = { uri, extension };
      if (!video) return null;

      Object.assign(video, { muted: isMuted, loop: isLooping, volume: 1, preservesPitch: true });
      const isOpen = await openFilm(video, uri, film.current.signal, extension);
      if (!isOpen) return null;
      if (position > 0) seek(position);
      return readStatus(video);
    },
    play: async () => {
      const video = element.current;
      mayStart = true;
      // Started on its way to another place, a stream can end up elsewhere, or break off.
      if (video?.seeking) await waitFor(video, ['seeked', 'error'], film.current.signal);
      return mayStart && succeeds(() => video?.play());
    },
    pause,
    stop: () => {
      pause();
      seek(0);
    },
    seek,
    setRate: (rate) => {
      if (element.current) element.current.playbackRate = rate;
    },
    enterFullscreen: () =>
      succeeds(async () => {
        if (document.fullscreenEnabled) await element.current?.requestFullscreen();
        else element.current?.webkitEnterFullscreen?.();
      }),
  };
}

export const VideoView: Contract = ({
  ref,
  poster,
  useNativeControls = false,
  style,
  testID,
  'aria-label': label,
  onStatus,
  onError,
  onFirstPicture,
  onFullscreenChange,
}) => {
  const element = useRef<HTMLVideoElement>(null);
  const source = useRef<VideoSource>({ uri: '' });
  const film = useRef(new AbortController());
  const [isFullscreen, setFullscreen] = useState(false);
  useImperativeHandle(ref, () => createHandle(element, source, film), []);
  useEffect(() => () => film.current.abort(), []);

  const noteFullscreen = useEffectEvent(({ type }: Event) => {
    const isNow = type === 'webkitbeginfullscreen' || document.fullscreenElement === element.current;
    setFullscreen(isNow);
    onFullscreenChange?.(isNow);
  });
  useEffect(() => {
    const watch = new AbortController();
    const note = (event: Event) => noteFullscreen(event);
    for (const name of FULLSCREEN_EVENTS) element.current?.addEventListener(name, note, { signal: watch.signal });
    return () => watch.abort();
  }, []);

  const report = ({ currentTarget: video, type }: SyntheticEvent<HTMLVideoElement>) => {
    if (video.readyState !== HTMLMediaElement.HAVE_NOTHING) onStatus?.(readStatus(video, type === 'ended'));
  };

  const refuse = () => onError?.(explainForeignKind(source.current), true);

  const showFirstPicture = async (video: HTMLVideoElement) => {
    const { signal } = film.current;
    const isForeign = await lacksPicture(video, source.current, signal);
    if (signal.aborted) return;
    if (isForeign) refuse();
    else onFirstPicture?.();
  };

  const fail = async ({ readyState }: HTMLVideoElement) => {
    const failed = source.current;
    const isForeign = readyState === HTMLMediaElement.HAVE_NOTHING && (await isForeignKind(failed));
    // Another film may have taken its place.
    if (source.current !== failed) return;
    // The browser's own text is meant for developers.
    if (isForeign) refuse();
    else onError?.();
  };

  return (
    <View style={[styles.frame, style]}>
      {/* biome-ignore lint/a11y/useMediaCaption: Films bring their texts in files of their own, if at all. */}
      <video
        ref={element}
        aria-label={label}
        controls={useNativeControls || isFullscreen}
        data-testid={testID}
        onEnded={report}
        onError={({ currentTarget }) => void fail(currentTarget)}
        onLoadedData={({ currentTarget }) => void showFirstPicture(currentTarget)}
        onPause={report}
        onPlaying={report}
        onSeeked={report}
        onTimeUpdate={report}
        onVolumeChange={report}
        onWaiting={report}
        playsInline
        poster={typeof poster === 'object' ? poster.uri : undefined}
        style={FILLING}
      />
    </View>
  );
};

const FILLING: CSSProperties = { width: '100%', height: '100%', objectFit: 'contain' };

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
