import {
  dismissAuthSession,
  dismissBrowser,
  getCustomTabsSupportingBrowsersAsync,
  openAuthSessionAsync,
  openBrowserAsync,
} from 'expo-web-browser';
import { Platform } from 'react-native';
import type { InAppBrowser } from './types';

export const inAppBrowser: InAppBrowser | undefined = {
  isAvailable: async () =>
    Platform.OS !== 'android' || (await getCustomTabsSupportingBrowsersAsync()).browserPackages.length > 0,

  open: async (url, { isEphemeral, ...options } = {}) => {
    // The module complains when there is none to close.
    await Promise.resolve(dismissBrowser()).catch(() => undefined);
    if (Platform.OS !== 'ios') return openBrowserAsync(url, options);
    dismissAuthSession();
    // Only the sessions that are made for signing in can have cookies of their own.
    return isEphemeral
      ? openAuthSessionAsync(url, null, { preferEphemeralSession: true })
      : openBrowserAsync(url, options);
  },
};
