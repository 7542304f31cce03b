import type { Machine } from '../machine';
import { SharedObject } from './sharedObjects';

const toPath = (uri: string): string => decodeURIComponent(uri.replace('file://', ''));

export function createFiles({ fs, folder }: Machine) {
  const look = (uri: string) => fs.statSync(toPath(uri), { throwIfNoEntry: false });

  class Entry extends SharedObject {
    constructor(public uri: string) {
      super();
    }
    delete() {
      fs.rmSync(toPath(this.uri), { recursive: true });
    }
    async move(to: Entry) {
      fs.renameSync(toPath(this.uri), toPath(to.uri));
      this.uri = to.uri;
    }
  }

  class FileSystemFile extends Entry {
    get exists() {
      return look(this.uri)?.isFile() ?? false;
    }
    async text() {
      return fs.readFileSync(toPath(this.uri), 'utf8');
    }
    write(content: string) {
      fs.writeFileSync(toPath(this.uri), content);
    }
  }

  class FileSystemDirectory extends Entry {
    get exists() {
      return look(this.uri)?.isDirectory() ?? false;
    }
    create() {
      fs.mkdirSync(toPath(this.uri), { recursive: true });
    }
  }
  const root = `file://${folder}/`;
  return { FileSystemFile, FileSystemDirectory, documentDirectory: root, cacheDirectory: root };
}

/** The older way, which the app's downloads take. */
export const createDownloads = ({ fs, send }: Machine) => ({
  downloadResumableStartAsync: async (address: string, uri: string, _id: string, { headers }: RequestInit) => {
    const { bytes, ...answer } = await send(address, { headers });
    fs.writeFileSync(toPath(uri), bytes);
    return { ...answer, uri, headers: Object.fromEntries(answer.headers) };
  },
});

export function createSecrets({ fs, folder }: Machine) {
  const toFile = (name: string) => `${folder}/${name}.secret`;
  return {
    getValueWithKeyAsync: async (name: string) =>
      fs.existsSync(toFile(name)) ? fs.readFileSync(toFile(name), 'utf8') : null,
    setValueWithKeyAsync: async (secret: string, name: string) => fs.writeFileSync(toFile(name), secret),
    deleteValueWithKeyAsync: async (name: string) => fs.rmSync(toFile(name), { force: true }),
  };
}

export function createDatabases({ folder, openDatabase }: Machine) {
  class NativeDatabase extends SharedObject {
    readonly opened;

    constructor(file: string) {
      super();
      this.opened = openDatabase(file);
    }
    async isInTransactionAsync() {
      return this.opened.inTransaction;
    }
    async execAsync(sql: string) {
      this.opened.exec(sql);
    }
    async prepareAsync(statement: NativeStatement, sql: string) {
      statement.sql = sql;
    }
  }

  class NativeStatement extends SharedObject {
    sql = '';
    rows: Record<string, unknown>[] = [];

    async runAsync({ opened }: NativeDatabase, values: Record<string, string>) {
      this.rows = opened.all(this.sql, Object.values(values));
      return { firstRowValues: Object.values(this.rows[0] ?? {}) };
    }
    async getColumnNamesAsync() {
      return Object.keys(this.rows[0] ?? {});
    }
    /** All but the first, which is known by then. */
    async getAllAsync() {
      return this.rows.slice(1).map((row) => Object.values(row));
    }
  }
  return { NativeDatabase, NativeStatement, defaultDatabaseDirectory: folder };
}
