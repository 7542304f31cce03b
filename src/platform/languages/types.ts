/** The language that the device is set to, as far as a language of two letters is among its choices. */
export type GetDeviceLanguage = () => string | undefined;
