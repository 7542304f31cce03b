export interface PushState {
  /** By which the push service knows this device. */
  pushToken: string | null;
}
