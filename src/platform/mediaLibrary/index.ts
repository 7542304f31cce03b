import { Platform } from 'react-native';
import type { MediaLibrary } from './types';

/** The first version of Android on which the learner gets files by way of other apps. */
const FIRST_WITH_VIEWERS = 29;

const isWanted = Platform.OS === 'android' && Platform.Version < FIRST_WITH_VIEWERS;

/** Only where the learner finds files there. */
export const mediaLibrary: MediaLibrary | undefined = isWanted
  ? {
      save: async (uri) => {
        const { saveToLibraryAsync } = await import('expo-media-library/legacy');
        await saveToLibraryAsync(uri);
      },
    }
  : undefined;
