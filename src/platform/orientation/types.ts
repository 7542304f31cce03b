export type Orientation = 'landscape' | 'portrait';

export interface OrientationControl {
  /** Keeps the app in this orientation until the next call. False when the system does not let it. */
  lock(orientation: Orientation): Promise<boolean>;
  /** Lets the app follow the device as it is held. False when the system does not let it. */
  unlock(): Promise<boolean>;
  /** The size that a keyboard on the screen does not change. */
  getWindowSize(): { width: number; height: number };
}
