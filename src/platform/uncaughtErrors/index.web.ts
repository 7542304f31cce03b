import type { OnUncaughtError } from './types';

export const onUncaughtError: OnUncaughtError = (listener) => {
  globalThis.addEventListener?.('error', ({ error }) => {
    // Notices of the browser, such as "ResizeObserver loop…", come without an error object.
    if (error !== null && error !== undefined) listener(error, true);
  });
  globalThis.addEventListener?.('unhandledrejection', ({ reason }) => listener(reason, false));
};
