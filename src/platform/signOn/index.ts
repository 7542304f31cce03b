import { dismissAuthSession, openAuthSessionAsync, warmUpAsync } from 'expo-web-browser';
import { Platform } from 'react-native';
import { inAppBrowser } from '@/platform/browser';
import type { SignOnBrowser } from './types';

export const signOnBrowser: SignOnBrowser = {
  hasWatchedPages: true,
  isAvailable: async () => Boolean(await inAppBrowser?.isAvailable()),

  warmUp: async () => {
    // Android cannot close the page, and has an engine to warm up; with iOS it is the other way round.
    if (Platform.OS === 'android') await warmUpAsync();
    else dismissAuthSession();
  },

  open: openAuthSessionAsync,
};
