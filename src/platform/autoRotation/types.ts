export interface AutoRotation {
  /** Whether the user lets the screen turn with the device. True where the system does not tell. */
  isEnabled(): Promise<boolean>;
}
