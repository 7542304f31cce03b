/** A device's alerts have the system's look. */
export const AlertLook = () => null;
