import type { SignOnBrowser, SignOnResult } from './types';

/** The page's own script knows it too: it runs where a sign-on ends, before the app does. */
const CHANNEL = 'sign-on';

const RETURN_LINK = 'deepLinkUrlPrefix';

let stopWaiting = (): void => undefined;

/** The way back is a page of the app, under the path that devices use as well. */
function returnToPage(url: string): string {
  const address = new URL(url);
  const returnLink = address.searchParams.get(RETURN_LINK);
  if (returnLink) address.searchParams.set(RETURN_LINK, location.origin + new URL(returnLink).pathname);
  return address.href;
}

/**
 * Identity providers cut the tie between a window and the page that has opened it. So nothing tells that the user has
 * closed it: this waits until the next window opens.
 */
const waitForReturn = (): Promise<SignOnResult> =>
  new Promise((resolve) => {
    const channel = new BroadcastChannel(CHANNEL);
    stopWaiting = () => channel.close();
    channel.onmessage = ({ data }) => {
      channel.postMessage('taken');
      channel.close();
      resolve({ type: 'success', url: String(data) });
    };
  });

export const signOnBrowser: SignOnBrowser = {
  // No browser tells the address of a foreign frame, and identity providers refuse frames.
  hasWatchedPages: false,
  isAvailable: async () => true,
  // A browser opens a window only while a press lasts.
  warmUp: async () => undefined,

  open: async (url) => {
    stopWaiting();
    const tab = window.open(returnToPage(url));
    if (!tab) throw new Error('The browser has blocked the window');
    tab.opener = null;
    return waitForReturn();
  },
};
