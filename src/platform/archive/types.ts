export interface Archive {
  /**
   * Unpacks a ZIP file into a folder, which it creates, and resolves to the folder's address. An archive with a name that
   * leads out of the folder is refused before anything is written.
   */
  unpack(archive: string, folder: string): Promise<string>;
}
