/** What of a file was asked for, ready to be sent. */
export type FilePart = Blob | Uint8Array<ArrayBuffer>;

export interface DownloadAnswer {
  /** The file's address on the device. */
  uri: string;
  status: number;
}

/**
 * Files below the app's own folder, and those that the learner has picked. All addresses are absolute. What cannot be
 * done is an error.
 */
export interface Files {
  /** Asks the system never to clear the app's data by itself. Whoever uses the app may be asked in turn. */
  keep(): Promise<void>;
  /** Bytes. Nothing when there is no such file. */
  getSize(uri: string): Promise<number | undefined>;
  /** The paths of all files in a folder and below it, from there on. None without such a folder. */
  list(uri: string): Promise<string[]>;
  /** With the folders around it. One that is there already stays as it is. */
  makeFolder(uri: string): Promise<void>;
  /**
   * Into a folder that is there. Of an answer that tells of a failure nothing is kept, and an older file stays. A web page
   * is an error, unless the file is named like one.
   */
  download(address: string, uri: string, headers?: Record<string, string>): Promise<DownloadAnswer>;
  /** From one byte up to, and without, another. */
  readPart(uri: string, start: number, end: number): Promise<FilePart>;
  /** The whole file, ready for a field of a form. */
  toFormField(uri: string, name: string, type?: string): Promise<Blob>;
  readText(uri: string): Promise<string>;
  /** Into a folder that is there, in place of an older file. */
  writeText(uri: string, text: string): Promise<void>;
  /** A file or a folder, in place of what is there. After a failure that is as before. */
  move(from: string, to: string): Promise<void>;
  /** Whether there was one. A folder goes with all that it holds, and a download that is on its way there ends. */
  remove(uri: string): Promise<boolean>;
}
