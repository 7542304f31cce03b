import type { Links } from './types';

let launchAddress: string | undefined;

export const links: Links = {
  schemes: ['http:', 'https:', 'mailto:', 'tel:', 'sms:'],

  open: async (url) => {
    if (!url.startsWith('http')) {
      // A tab of its own would stay there, empty.
      window.location.assign(url);
      return;
    }
    // With "noopener" the browser would not tell whether it has blocked the tab.
    const tab = window.open(url);
    if (!tab) throw new Error('The browser has blocked the window');
    tab.opener = null;
  },

  getLaunchAddress: async () => {
    if (launchAddress === undefined) {
      launchAddress = window.location.href;
      // A reload must not follow it again, and a token in it must not stay in view.
      window.history.replaceState(window.history.state, '', '/');
    }
    return launchAddress;
  },

  // A browser opens each link as a new page.
  subscribe: () => () => undefined,
};
