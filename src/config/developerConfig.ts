/** Switches for development builds, with the values that are shipped. */
export const DeveloperConfig = {
  /** Route opened after login when nothing else is due; empty means "Main". */
  ENTRY_SCREEN: 'Main' as const,
  ENTRY_PARAMS: {},
  /** First bottom tab; empty means "Home". */
  MAIN_ENTRY_SCREEN: 'Home',
  DISABLE_SERVICE_SENTRY: false,
  DISABLE_SERVICE_PUSHER: false,
  DEBUG_SOCKET_IO: false,
  DEBUG_FEATURE_FLAG: false,

  // Without effect in this build.
  LOCAL_IP: '',
  DEBUGGER: '',
  DISABLE_SERVICE_ANALYTICS: false,
  DISABLE_SERVICE_SOCKET: false,
  DEBUG_ANALYTICS: false,
  DEBUG_STORE: false,
  DEBUG_PUSHER: false,
};
