import { setAudioModeAsync } from 'expo-audio';
import { createVideoPlayer } from 'expo-video';
import { cacheImage } from '@/platform/pictures';
import { saveAsJpeg } from '@/platform/pictures/saveAsJpeg';
import { stripQueryString } from '@/utils/addresses';
import { getErrorMessage } from '@/utils/errors';
import type * as Contract from './types';
import { waitUntilReady } from './waitUntilReady';

const PICTURE_TIME = 0.5;
const LARGEST_WIDTH = 1280;

export const prepareSound: Contract.PrepareSound = () =>
  setAudioModeAsync({
    allowsRecording: false,
    interruptionMode: 'doNotMix',
    playsInSilentMode: true,
    shouldPlayInBackground: false,
    shouldRouteThroughEarpiece: false,
  });

export const generateThumbnail: Contract.GenerateThumbnail = async (uri) => {
  if (!uri) return null;
  const player = createVideoPlayer(null);
  try {
    const isReady = waitUntilReady(player);
    await player.replaceAsync({ uri });
    const [picture] = (await isReady)
      ? await player.generateThumbnailsAsync(PICTURE_TIME, { maxWidth: LARGEST_WIDTH })
      : [];
    if (!picture) throw new Error('The film cannot be loaded');

    const address = await saveAsJpeg(picture);
    cacheImage(address);
    return address;
  } catch (error) {
    console.warn('Error in generateThumbnail', stripQueryString(uri), getErrorMessage(error));
  } finally {
    player.release();
  }
};
