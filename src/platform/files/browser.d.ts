interface FileSystemFileHandle {
  /** All browsers have it, for files alone. */
  move(folder: FileSystemDirectoryHandle, name: string): Promise<void>;
  /** In workers alone. */
  createSyncAccessHandle(): Promise<FileSystemSyncAccessHandle>;
}

interface FileSystemSyncAccessHandle {
  /** Gives the number of bytes that it has written. */
  write(part: Uint8Array, options: { at: number }): number;
  getSize(): number;
  truncate(size: number): void;
  close(): void;
}
