import { Linking, Platform } from 'react-native';
import { getSetting } from '@/config/buildSettings';
import { storage } from '@/platform/storage';
import type { Links } from './types';

const NEXT_ADDRESS = 'next_launch_address';

/** The system goes on naming a link that was followed, also when the app has started itself anew since. */
async function readLaunchAddress(): Promise<string | null> {
  const next = await storage.read(NEXT_ADDRESS).catch(() => undefined);
  if (next === undefined) return Linking.getInitialURL();
  await storage.write({ [NEXT_ADDRESS]: undefined });
  return String(next) || null;
}

let launchAddress: Promise<string | null> | undefined;

export const links: Links = {
  schemes: ['http:', 'https:', 'mailto:', 'tel:', 'sms:', 'geo:', 'market:', `${getSetting('deepLinkPrefix')}:`],
  mapSearch: Platform.OS === 'ios' ? 'https://maps.apple.com/?q=' : 'geo:0,0?q=',
  // Asked beforehand, the system says no to every scheme that the build does not declare.
  open: (url) => Linking.openURL(url),
  // The system opens addresses at any time.
  reserveTab: () => ({ open: links.open, release: () => undefined }),
  getLaunchAddress: () => {
    launchAddress ??= readLaunchAddress();
    return launchAddress;
  },
  setNextLaunchAddress: (address = '') => storage.write({ [NEXT_ADDRESS]: address }),
  subscribe: (onAddress) => {
    const subscription = Linking.addEventListener('url', ({ url }) => onAddress(url));
    return () => subscription.remove();
  },
};
