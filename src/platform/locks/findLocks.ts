import { isSafari } from '@/platform/device/isSafari';

interface Locks {
  request<Result>(name: string, options: LockOptions, begin: LockGrantedCallback<Result>): Promise<Result>;
}

let frame: HTMLIFrameElement | undefined;

/** How many of its locks this page holds or waits for. */
let nbOpen = 0;

const ofFrame: Locks = {
  async request(name, options, begin) {
    if (!frame?.isConnected) {
      frame = document.createElement('iframe');
      frame.hidden = true;
      document.body.append(frame);
    }
    nbOpen += 1;
    try {
      return await (frame.contentWindow ?? window).navigator.locks.request(name, options, begin);
    } finally {
      nbOpen -= 1;
    }
  },
};

if (isSafari()) {
  let isWorkCutOff = false;
  addEventListener('pagehide', () => {
    isWorkCutOff = nbOpen > 0;
    frame?.remove();
  });
  // Others may have done its work meanwhile.
  addEventListener('pageshow', ({ persisted }) => persisted && isWorkCutOff && location.reload());
}

/**
 * Safari keeps a page for a while after it was left, and before version 26 its locks, too: the app's next page would wait
 * for them. So they belong to a frame there. When it goes, they end, also one that was granted and not heard of yet.
 */
export function findLocks(): Locks | undefined {
  const { locks } = globalThis.navigator;
  return locks && isSafari() ? ofFrame : locks;
}
