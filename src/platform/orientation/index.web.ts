import { Dimensions } from 'react-native';
import type { OrientationControl } from './types';

const isDone = (change: () => Promise<void> | void): Promise<boolean> =>
  Promise.resolve()
    .then(change)
    .then(
      () => true,
      () => false,
    );

// The toolkit's window shrinks while a keyboard is open, and typing would turn a small phone to landscape.
function measureWindow() {
  const page = globalThis.document?.documentElement;
  return { width: page?.clientWidth ?? 0, height: page?.clientHeight ?? 0 };
}

let windowSize: ReturnType<typeof measureWindow> | undefined;

// Here before all others who hear of a change, and then ask for the new size.
Dimensions.addEventListener('change', () => {
  windowSize = undefined;
});

/** Only phones let a page decide, and only while it fills the screen. */
export const orientationControl: OrientationControl = {
  lock: (orientation) => isDone(() => screen.orientation.lock(orientation)),
  unlock: () => isDone(() => screen.orientation.unlock()),
  // Whatever is drawn asks for it, and each measuring makes the browser lay out what has been drawn so far.
  getWindowSize: () => {
    windowSize ??= measureWindow();
    return windowSize;
  },
};
