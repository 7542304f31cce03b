import { getNavigation } from '@/platform/history/getNavigation';

/** How long the history was when each of the app's own entries first showed a frame, by the entry's key. */
const lengths = new Map<string, number>();

let openViews = 0;

/** Some browsers keep the keys to themselves. There, the entry's step stands for it. */
const getKey = (): string => getNavigation()?.currentEntry?.key ?? String(history.state?.step);

/**
 * Each page change inside of a frame costs one more press of the browser's Back, even when the frame has gone. The result
 * gives these steps back.
 */
export function keepHistory(): () => void {
  let key: string | undefined;
  let length = 0;
  // A screen that has its page at once shows it before the screen's own entry is there.
  setTimeout(() => {
    key = getKey();
    length = lengths.get(key) ?? history.length;
    lengths.set(key, length);
  });
  openViews += 1;

  return () => {
    openViews -= 1;
    // The next screen may show a frame too.
    setTimeout(() => {
      if (openViews > 0 || getKey() !== key || history.length === length) return;
      // A new entry cuts off what lies ahead, so that the length tells where we are.
      history.pushState(history.state, '');
      history.go(Math.min(length - history.length, -1));
    });
  };
}
