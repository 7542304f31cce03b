/** Known, harmless or beyond our reach: a text in which one of these is found is no report. */
export const IGNORED_ERRORS = [
  /EXC_BAD_ACCESS/i,
  /EXC_BREAKPOINT/i,
  /NSRangeException/i,
  /Abort/i,
  /Network request failed/i,
  /App Hanging/i,
  /\[messaging\/unknown\] Notifications are not allowed for this application/i,
  /art::ClassLinker::DefineClass/i,
  /Notifications are not allowed for this application/i,
  /SIGABRT/i,
  /JSApplicationIllegalArgumentException/i,
  /NSInternalInconsistencyException/i,
  /HTTP Client Error with status code: 500/i,
  /RuntimeException/i,
  /Event dropped due to being matched by `ignoreErrors` option/i,
  /No error message/i,
  /Request timed out/i,
  /Seeking interrupted/i,
  /AudioFocusNotAcquiredException: This experience is currently in the background, so audio focus could not be acquired/i,
  /Unknown error: .*getPublicKey\(\)' on a null object reference/i,
];

/**
 * The patterns have no "g" flag, so test() keeps no position and the same text gets the same
 * answer each time. They match anywhere and in any case: "Request aborted" is ignored because of
 * /Abort/i. An empty text matches none of them and so stays a report.
 */
export const isIgnored = (text: string): boolean => IGNORED_ERRORS.some((pattern) => pattern.test(text));
