import { getSetting } from '@/config/buildSettings';
import type { Links } from './types';

let launchAddress: string | undefined;

const OWN_SCHEME = `${getSetting('deepLinkPrefix')}:`;

/** By it a package leads back to the step that has opened it. Browsers refuse the app's own scheme, so it stays here. */
const WAY_BACK = new RegExp(`^${OWN_SCHEME}//[^/]+/Scorm/mobile\\b`);

const subscribers = new Set<(address: string) => void>();

/** With "noopener" the browser would not tell whether it has blocked the tab. */
function openTab(url?: string): Window | null {
  const tab = window.open(url);
  if (tab) tab.opener = null;
  return tab;
}

/** A link has just started the app, which has nothing to lose yet. Without a press browsers block every other tab. */
const isUntouched = (): boolean => navigator.userActivation?.hasBeenActive === false;

const isPage = (url: string): boolean => url.startsWith('http');

export const links: Links = {
  schemes: ['http:', 'https:', 'mailto:', 'tel:', 'sms:', OWN_SCHEME],

  mapSearch: 'https://www.openstreetmap.org/search?query=',

  open: async (url) => {
    if (url.startsWith(OWN_SCHEME)) {
      if (!WAY_BACK.test(url)) throw new Error('No browser opens the app by this link');
      for (const onAddress of subscribers) onAddress(url);
      return;
    }
    // A tab of its own would stay there, empty.
    if (!isPage(url)) window.location.assign(url);
    else if (openTab(url)) return;
    else if (isUntouched()) window.location.assign(url);
    else throw new Error('The browser has blocked the window');
  },

  reserveTab: () => {
    const tab = openTab();
    let isFree = true;
    return {
      open: async (url) => {
        if (!tab || !isPage(url)) return links.open(url);
        isFree = false;
        tab.location.replace(url);
      },
      release: () => {
        if (isFree) tab?.close();
      },
    };
  },

  getLaunchAddress: async () => {
    if (launchAddress === undefined) {
      launchAddress = window.location.href;
      // A reload must not follow it again, and a token in it must not stay in view.
      window.history.replaceState(window.history.state, '', '/');
    }
    return launchAddress;
  },

  // The page itself keeps it through a reload, and no other tab sees it. Its host may be the company's own.
  setNextLaunchAddress: async (address = '/') => {
    const { origin } = window.location;
    const { pathname, search } = new URL(address, origin);
    window.history.replaceState(window.history.state, '', origin + pathname + search);
  },

  // A browser opens all other links as new pages.
  subscribe: (onAddress) => {
    subscribers.add(onAddress);
    return () => void subscribers.delete(onAddress);
  },
};
