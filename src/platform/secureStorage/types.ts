/** The system's own place for secrets: small texts by name. */
export interface SecureStorage {
  read(name: string): Promise<string | null>;
  /** Null removes the secret. */
  write(name: string, secret: string | null): Promise<void>;
}
