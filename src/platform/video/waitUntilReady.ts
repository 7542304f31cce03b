import type { VideoPlayer } from 'expo-video';

/** Resolves to whether the film can be played. To be called before the player gets it. */
export const waitUntilReady = (player: VideoPlayer): Promise<boolean> =>
  new Promise((resolve) => {
    const watch = player.addListener('statusChange', ({ status }) => {
      if (status !== 'readyToPlay' && status !== 'error') return;
      watch.remove();
      resolve(status === 'readyToPlay');
    });
  });
