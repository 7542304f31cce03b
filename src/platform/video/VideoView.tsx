import { VideoView as DeviceView, useVideoPlayer, type VideoPlayer } from 'expo-video';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PictureView } from '@/platform/pictures/PictureView';
import { getErrorMessage } from '@/utils/errors';
import type { VideoView as Contract, PlaybackStatus } from './types';
import { waitUntilReady } from './waitUntilReady';

/** In seconds. Without it the player tells nothing of its progress. */
const STATUS_INTERVAL = 0.25;

/** In milliseconds. So near to where it was sent, the player counts as being there. */
const NEARNESS = 1000;

const NOWHERE = Number.POSITIVE_INFINITY;

/** In milliseconds. Some players stop a little before the end that they tell. */
const END_NEARNESS = 50;

const toMilliseconds = (seconds: number): number => Math.round(seconds * 1000);

function readStatus(player: VideoPlayer, didJustFinish: boolean): PlaybackStatus {
  const position = toMilliseconds(player.currentTime);
  const duration = !player.isLive && player.duration > 0 ? toMilliseconds(player.duration) : undefined;
  const isAtEnd = duration !== undefined && (didJustFinish || duration - position < END_NEARNESS);
  return {
    position: isAtEnd ? duration : position,
    duration,
    isPlaying: player.playing,
    isBuffering: player.status === 'loading',
    isMuted: player.muted,
    didJustFinish,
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
  const player = useVideoPlayer(null, (created) => {
    created.timeUpdateEventInterval = STATUS_INTERVAL;
  });
  const view = useRef<{ enterFullscreen: () => Promise<void> }>(null);
  /** Where the film begins, until the player has got there. Before, it still tells another position. */
  const start = useRef<number | null>(NOWHERE);
  const [hasPicture, setHasPicture] = useState(false);

  const report = useEffectEvent((didJustFinish = false) => {
    const status = readStatus(player, didJustFinish);
    if (start.current !== null && Math.abs(status.position - start.current) > NEARNESS) return;
    start.current = null;
    onStatus?.(status);
  });
  const fail = useEffectEvent((message?: string) => onError?.(message));

  useEffect(() => {
    const watches = [
      player.addListener('timeUpdate', () => report()),
      player.addListener('playingChange', () => report()),
      player.addListener('mutedChange', () => report()),
      player.addListener('playToEnd', () => report(!player.loop)),
      player.addListener('statusChange', ({ status, error }) => {
        if (status === 'error') fail(error?.message);
        else report();
      }),
    ];
    return () => {
      for (const watch of watches) watch.remove();
    };
  }, [player]);

  useImperativeHandle(ref, () => {
    const pause = () => player.pause();
    const seek = (position: number) => {
      player.currentTime = position / 1000;
    };
    return {
      load: async ({ uri, extension }, { isMuted = false, isLooping = false, position = 0 } = {}) => {
        pause();
        start.current = NOWHERE;
        Object.assign(player, { muted: isMuted, loop: isLooping, volume: 1, playbackRate: 1, preservesPitch: true });
        const isReady = waitUntilReady(player);
        try {
          await player.replaceAsync({ uri, contentType: extension === 'm3u8' ? 'hls' : 'auto' });
        } catch (error) {
          fail(getErrorMessage(error));
          return null;
        }
        if (!(await isReady)) return null;

        const status = readStatus(player, false);
        start.current = Math.min(position, status.duration ?? position);
        if (position > 0) seek(position);
        return { ...status, position: start.current };
      },
      play: async () => {
        player.play();
        return true;
      },
      pause,
      stop: () => {
        pause();
        seek(0);
      },
      seek,
      setRate: (rate) => {
        player.playbackRate = rate;
      },
      enterFullscreen: async () => {
        try {
          await view.current?.enterFullscreen();
          return true;
        } catch {
          return false;
        }
      },
    };
  }, [player]);

  // The package describes these two for browsers in another way.
  const playerProps: object = { player, ref: view };

  return (
    <View style={[styles.frame, style]}>
      <DeviceView
        {...playerProps}
        accessibilityLabel={label}
        contentFit="contain"
        nativeControls={useNativeControls}
        onFirstFrameRender={() => {
          setHasPicture(true);
          onFirstPicture?.();
        }}
        onFullscreenEnter={() => onFullscreenChange?.(true)}
        onFullscreenExit={() => onFullscreenChange?.(false)}
        style={StyleSheet.absoluteFill}
        testID={testID}
      />
      {poster !== undefined && !hasPicture && (
        <PictureView source={poster} resizeMode="contain" style={StyleSheet.absoluteFill} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
