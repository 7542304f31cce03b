/** A text, or a record of plain values. */
export type StoredValue = string | number | object;

/**
 * The device's key-value storage. Operations on one key take effect in the order in which they were called.
 */
export interface Storage {
  /** Whether other tabs write it as well. */
  isShared?: boolean;
  keys(): Promise<string[]>;
  /** Nothing when the key is absent; rejects when the entry is damaged. */
  read(key: string): Promise<StoredValue | undefined>;
  /**
   * Writes all entries or none. An undefined value removes its entry. Where the storage is shared, it writes none and
   * rejects once there is an entry `unless`.
   */
  write(entries: Record<string, StoredValue | undefined>, unless?: string): Promise<void>;
}
