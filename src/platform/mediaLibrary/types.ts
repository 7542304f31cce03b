/** The system's own place for pictures, films and sound, from which other apps take them. */
export interface MediaLibrary {
  /** Puts a copy of a file there. The learner has to have allowed the app to write. */
  save(uri: string): Promise<void>;
}
