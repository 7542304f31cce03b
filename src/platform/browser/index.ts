import { dismissBrowser, getCustomTabsSupportingBrowsersAsync, openBrowserAsync } from 'expo-web-browser';
import { Platform } from 'react-native';
import type { InAppBrowser } from './types';

export const inAppBrowser: InAppBrowser | undefined = {
  isAvailable: async () =>
    Platform.OS !== 'android' || (await getCustomTabsSupportingBrowsersAsync()).browserPackages.length > 0,

  open: async (url, options) => {
    // It complains when there is none to close.
    await Promise.resolve(dismissBrowser()).catch(() => undefined);
    return openBrowserAsync(url, options);
  },
};
