export interface Device {
  /** The user agent that the device's web pages send. */
  getUserAgent(): Promise<string>;
  isTablet(): boolean;
  /** Version of the operating system, "0" when it is not known. */
  getSystemVersion(): string;
}
