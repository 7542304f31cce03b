/** By what the device knows its owner, in the words of the systems. */
export type BiometryType = 'TouchID' | 'FaceID' | 'Fingerprint' | 'Face' | 'Iris';

export interface Credentials {
  username: string;
  password: string;
}

/** What the system shows while it looks at the owner. */
export interface Prompt {
  title: string;
  subtitle: string;
}

/** Rejects when the system refuses. Reading resolves to null when nothing is kept. */
export interface Biometrics {
  /** Null where the device knows nobody, or where its owner does not let the app ask. */
  getType(): Promise<BiometryType | null>;
  /** The system's page of the app, where its owner can allow it. False where there is none. */
  openSettings(): Promise<boolean>;

  /** Credentials that the device gives out to its owner only. Without `isOwnerAsked` it keeps them in silence. */
  guarded: {
    write(name: string, credentials: Credentials, isOwnerAsked: boolean): Promise<void>;
    read(name: string, prompt: Prompt): Promise<Credentials | null>;
    remove(name: string): Promise<void>;
  };
  /** Credentials that the app may read at any time. Absent where there is no safe place for them. */
  open?: {
    write(name: string, credentials: Credentials): Promise<void>;
    read(name: string): Promise<Credentials | null>;
    remove(name: string): Promise<void>;
  };
}
