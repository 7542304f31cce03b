import { createAudioPlayer } from 'expo-audio';
import { prepareSound } from '@/platform/video';
import { doNothing } from '@/utils/doNothing';
import type * as Contract from './types';

const STATUS_INTERVAL = 250;

export const openSound: Contract.OpenSound = (uri, { onStatus, onError }) => {
  // Without it the sound plays all the same.
  prepareSound().catch(doNothing);
  const player = createAudioPlayer({ uri }, { updateInterval: STATUS_INTERVAL });
  let isLoaded = false;

  const watch = player.addListener('playbackStatusUpdate', (status) => {
    if (status.error) return onError();
    // Android takes this back whenever it waits for more.
    isLoaded ||= status.isLoaded;
    if (!isLoaded) return;
    onStatus({
      position: Math.round(status.currentTime * 1000),
      duration: !status.isLive && status.duration > 0 ? Math.round(status.duration * 1000) : undefined,
      isPlaying: status.playing,
      isBuffering: status.playing && status.isBuffering,
      didJustFinish: status.didJustFinish,
    });
  });

  return {
    play: () => player.play(),
    pause: () => player.pause(),
    seek: (position) => void player.seekTo(position / 1000),
    setVolume: (volume) => {
      player.volume = volume;
    },
    close: () => {
      watch.remove();
      player.remove();
    },
  };
};
