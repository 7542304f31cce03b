import type { OrientationControl } from './types';

const isDone = (change: () => Promise<void> | void): Promise<boolean> =>
  Promise.resolve()
    .then(change)
    .then(
      () => true,
      () => false,
    );

/** Every row of a list asks for it, and reading it would lay the page out each time. */
let windowSize: ReturnType<OrientationControl['getWindowSize']> | undefined;
globalThis.addEventListener?.(
  'resize',
  () => {
    windowSize = undefined;
  },
  // Before anybody who then asks.
  { capture: true },
);

/** Only phones let a page decide, and only while it fills the screen. */
export const orientationControl: OrientationControl = {
  lock: (orientation) => isDone(() => screen.orientation.lock(orientation)),
  unlock: () => isDone(() => screen.orientation.unlock()),
  // The toolkit's window shrinks while a keyboard is open, and typing would turn a small phone to landscape.
  getWindowSize: () => {
    const page = globalThis.document?.documentElement;
    windowSize ??= { width: page?.clientWidth ?? 0, height: page?.clientHeight ?? 0 };
    return windowSize;
  },
};
