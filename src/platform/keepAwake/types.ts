/** Keeps the screen lit although nobody touches it, until the result is called. */
export type KeepAwake = () => () => void;
