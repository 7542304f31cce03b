export interface Device {
  /** The user agent that the device's web pages send. */
  getUserAgent(): Promise<string>;
  isTablet(): boolean;
  /** Its lower edge belongs to the system, and it has no notch. */
  isIPad(): boolean;
  /** Version of the operating system, "0" when it is not known. */
  getSystemVersion(): string;
}
