import { Linking } from 'react-native';
import { getSetting } from '@/config/buildSettings';
import type { Links } from './types';

export const links: Links = {
  schemes: ['http:', 'https:', 'mailto:', 'tel:', 'sms:', 'market:', `${getSetting('deepLinkPrefix')}:`],
  // Asked beforehand, the system says no to every scheme that the build does not declare.
  open: (url) => Linking.openURL(url),
  // The system opens addresses at any time.
  reserveTab: () => ({ open: links.open, release: () => undefined }),
  getLaunchAddress: () => Linking.getInitialURL(),
  subscribe: (onAddress) => {
    const subscription = Linking.addEventListener('url', ({ url }) => onAddress(url));
    return () => subscription.remove();
  },
};
