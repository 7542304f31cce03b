type Entry = MemoryFile | MemoryFolder;

const fail = (name: string): never => {
  throw new DOMException('No such entry', name);
};

class MemoryFile {
  readonly kind = 'file';
  private content = new File([], '');
  constructor(
    private folder: MemoryFolder,
    private name: string,
  ) {}

  getFile = async () => this.content;

  /** What was written counts once the stream is closed. */
  createWritable = async () => {
    const parts: BlobPart[] = [];
    const stream = new WritableStream<BlobPart>({
      write: (part) => void parts.push(typeof part === 'string' ? part : new Blob([part])),
      close: () => {
        this.content = new File(parts, this.name);
      },
    });
    const write = async (part: BlobPart) => {
      const writer = stream.getWriter();
      await writer.write(part);
      writer.releaseLock();
    };
    return Object.assign(stream, { write });
  };

  move = async (folder: MemoryFolder, name: string) => {
    this.folder.content.delete(this.name);
    folder.content.set(name, this);
    Object.assign(this, { folder, name });
  };
}

class MemoryFolder {
  readonly kind = 'directory';
  readonly content = new Map<string, Entry>();

  async *[Symbol.asyncIterator]() {
    yield* [...this.content];
  }

  getDirectoryHandle = async (name: string, { create = false } = {}) => {
    const entry = this.content.get(name) ?? (create ? new MemoryFolder() : fail('NotFoundError'));
    this.content.set(name, entry);
    return entry instanceof MemoryFolder ? entry : fail('TypeMismatchError');
  };

  getFileHandle = async (name: string, { create = false } = {}) => {
    const entry = this.content.get(name) ?? (create ? new MemoryFile(this, name) : fail('NotFoundError'));
    this.content.set(name, entry);
    return entry instanceof MemoryFile ? entry : fail('TypeMismatchError');
  };

  removeEntry = async (name: string) => void (this.content.delete(name) || fail('NotFoundError'));
}

const listFiles = (folder: MemoryFolder, path = ''): string[] =>
  [...folder.content].flatMap(([name, entry]) =>
    entry instanceof MemoryFolder ? listFiles(entry, `${path}${name}/`) : `${path}${name}`,
  );

/** For tests: an empty file system as a browser has it, in memory. Gives a list of the paths of all files in it. */
export function startMemoryFiles(): () => string[] {
  const root = new MemoryFolder();
  Object.assign(globalThis, { FileSystemFileHandle: MemoryFile, FileSystemDirectoryHandle: MemoryFolder });
  const value = { getDirectory: async () => root, persist: async () => true };
  Object.defineProperty(navigator, 'storage', { value, configurable: true });
  return () => listFiles(root);
}
