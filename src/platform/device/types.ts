export interface Device {
  /** The user agent that the device's web pages send. */
  getUserAgent(): Promise<string>;
  isTablet(): boolean;
  /** Its lower edge belongs to the system, and it has no notch. */
  isIPad(): boolean;
  /** Version of the operating system, "0" when it is not known. */
  getSystemVersion(): string;
  /** The version by which owners know the system, such as "13" for Android 13. Empty when it is not known. */
  getRelease(): string;
  /** False where nobody tells. */
  isScreenReaderOn(): Promise<boolean>;
}
