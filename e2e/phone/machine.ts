import { webcrypto } from 'node:crypto';
import * as fs from 'node:fs';
import { createRequire } from 'node:module';
import { Database } from 'node-sqlite3-wasm';
import { readNativeSources, type System } from './nativeSources';

const appConfig: { extra: object } = createRequire(__filename)('../../app.config.js');

async function send(address: string, request: RequestInit) {
  // Browsers find these names, phones don't.
  if (new URL(address).hostname.endsWith('.localhost')) throw new TypeError(`No host is known for ${address}`);
  const answer = await fetch(address, request);
  const { status, statusText, headers } = answer;
  return { status, statusText, headers: [...headers], bytes: new Uint8Array(await answer.arrayBuffer()) };
}

export type Machine = ReturnType<typeof createMachine>;

/** What a phone has of the machine that plays it. The folder is what it keeps while the app is closed. */
export function createMachine(system: System, folder: string, build: Record<string, string>) {
  const errors: string[] = [];
  const databases: Database[] = [];
  let isRunning = true;
  const run = (work: () => void) => () => {
    try {
      if (isRunning) work();
    } catch (error) {
      errors.push(String(Object(error).stack));
    }
  };
  fs.mkdirSync(folder, { recursive: true });

  return {
    system,
    folder,
    packages: readNativeSources(system),
    manifest: { ...appConfig, extra: { ...appConfig.extra, ...build } },
    fs,
    crypto: webcrypto,
    send,
    openDatabase: (file: string): Database => {
      const database = new Database(file);
      databases.push(database);
      return database;
    },
    setTimeout: (work: () => void, milliseconds?: number) => setTimeout(run(work), milliseconds),
    setInterval: (work: () => void, milliseconds?: number) => setInterval(run(work), milliseconds),
    clearTimeout,
    now: () => performance.now(),
    /** What the app has told its developers. */
    log: [] as string[],
    /** What went wrong in it. */
    errors,
    /** As the system ends an app: without a word. */
    kill: () => {
      isRunning = false;
      for (const database of databases) database.close();
    },
  };
}
