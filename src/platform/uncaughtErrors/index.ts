import type { OnUncaughtError } from './types';

export const onUncaughtError: OnUncaughtError = (listener) => {
  const toolkitHandler = ErrorUtils.getGlobalHandler();

  ErrorUtils.setGlobalHandler((error: unknown, isFatal = false) => {
    listener(error, isFatal);
    // The toolkit's own handler shows the error to developers. In a shipped app it would end the app at once.
    if (__DEV__) toolkitHandler(error, isFatal);
  });
};
