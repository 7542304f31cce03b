export interface LocaleState {
  /** Of the user, on the platform or chosen on this device. */
  currentLocale: string | null;
}
