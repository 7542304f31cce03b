/** What users can be asked for. Notifications have calls of their own. */
export type Permission =
  'camera' | 'microphone' | 'readCalendar' | 'writeCalendar' | 'readStorage' | 'writeStorage' | 'faceRecognition';

/** Users can still be asked after "denied", and no more after "blocked". */
export type PermissionStatus = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

/**
 * Tells whether something is allowed, at once and whenever that may have changed. It asks the system, never the user. The
 * result ends the watch.
 */
export type Watch = (listener: (isGranted: boolean) => void) => () => void;

export interface Permissions {
  /** What the system calls it. */
  nameOf(permission: Permission): string;
  /** Asks the system, never the user. */
  check(permission: Permission): Promise<PermissionStatus>;
  /** Asks the user, and tells what has come of it. */
  request(permission: Permission): Promise<PermissionStatus>;
  checkNotifications(): Promise<PermissionStatus>;
  requestNotifications(): Promise<PermissionStatus>;
  /** Opens the system's page of the app, where its owner can change every answer. Absent where no app can. */
  openSettings?(): Promise<void>;
  watchCamera: Watch;
  watchNotifications: Watch;
}
