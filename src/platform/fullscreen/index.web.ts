import { doNothing } from '@/utils/doNothing';
import type { Fullscreen } from './types';

/** Nobody is told of a change that the app has asked for. */
let isWanted = false;
let entering = Promise.resolve();

export const fullscreen: Fullscreen = {
  enter: () => {
    if (!isWanted) {
      isWanted = true;
      // All of the page, so that sheets and windows stay visible. Some phones know no such request.
      entering = Promise.resolve(document.documentElement.requestFullscreen?.()).catch(doNothing);
    }
    return entering;
  },

  leave: () => {
    isWanted = false;
    void entering.then(() => {
      if (!isWanted && document.fullscreenElement) return document.exitFullscreen();
    });
  },

  onLeft: (callback) => {
    const watch = new AbortController();
    const notice = () => {
      if (isWanted && !document.fullscreenElement) callback();
    };
    document.addEventListener('fullscreenchange', notice, { signal: watch.signal });
    return () => watch.abort();
  },
};
