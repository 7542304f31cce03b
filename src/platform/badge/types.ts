export interface Badge {
  /** Puts the number on the app's icon, 0 takes it away. Never fails: false where the icon carries none. */
  setCount(count: number): Promise<boolean>;
}
