/** The number on the app's icon. Nothing here ever fails: false where the icon carries none. */
export interface Badge {
  /** 0 takes it away. */
  setCount(count: number): Promise<boolean>;
  /** Raises it by so much, or lowers it. */
  change(difference: number): Promise<boolean>;
}
