/** A text, or a record of plain values. */
export type StoredValue = string | number | object;

/**
 * The device's key-value storage. Operations on one key take effect in the order in which they were called.
 */
export interface Storage {
  keys(): Promise<string[]>;
  /** Nothing when the key is absent; rejects when the entry is damaged. */
  read(key: string): Promise<StoredValue | undefined>;
  /** Writes all entries or none. An undefined value removes its entry. */
  write(entries: Record<string, StoredValue | undefined>): Promise<void>;
}
