export type UncaughtErrorListener = (error: unknown, isFatal: boolean) => void;

/**
 * Tells the listener of every uncaught error from now on. After a fatal one the app cannot be relied upon.
 * Rejected promises are never fatal; on devices only the crash reports' client hears of them.
 */
export type OnUncaughtError = (listener: UncaughtErrorListener) => void;
