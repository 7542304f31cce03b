import { setAudioModeAsync } from 'expo-audio';
import { getThumbnailAsync } from 'expo-video-thumbnails';
import { cacheImage } from '@/platform/pictures';
import { stripQueryString } from '@/utils/addresses';
import { getErrorMessage } from '@/utils/errors';
import type * as Contract from './types';

const PICTURE_TIME = 500;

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
  try {
    const picture = await getThumbnailAsync(uri, { time: PICTURE_TIME });
    cacheImage(picture.uri);
    return picture.uri;
  } catch (error) {
    console.warn('Error in generateThumbnail', stripQueryString(uri), getErrorMessage(error));
  }
};
