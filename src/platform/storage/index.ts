import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { openInTime } from './openInTime';
import type { Storage } from './types';

const SCHEMA = `
  PRAGMA journal_mode = WAL;
  CREATE TABLE IF NOT EXISTS saved (key TEXT PRIMARY KEY NOT NULL, value TEXT NOT NULL);
`;

async function open(): Promise<SQLiteDatabase> {
  const database = await openDatabaseAsync('tarvion.db');
  await database.execAsync(SCHEMA);
  return database;
}

const opened = openInTime(open);

let last: Promise<unknown> = Promise.resolve();

/** One statement after the other: the one connection would mix a transaction with whatever comes in between. */
function inTurn<Result>(use: (database: SQLiteDatabase) => Promise<Result>): Promise<Result> {
  const turn = last.then(async () => use(await opened()));
  last = turn.catch(() => undefined);
  return turn;
}

export const storage: Storage = {
  keys: () =>
    inTurn(async (database) =>
      (await database.getAllAsync<{ key: string }>('SELECT key FROM saved')).map(({ key }) => key),
    ),

  read: (key) =>
    inTurn(async (database) => {
      const row = await database.getFirstAsync<{ value: string }>('SELECT value FROM saved WHERE key = ?', key);
      return row ? JSON.parse(row.value) : undefined;
    }),

  write: (entries) =>
    inTurn((database) =>
      database.withTransactionAsync(async () => {
        for (const [key, value] of Object.entries(entries)) {
          if (value === undefined) await database.runAsync('DELETE FROM saved WHERE key = ?', key);
          else
            await database.runAsync(
              'INSERT OR REPLACE INTO saved (key, value) VALUES (?, ?)',
              key,
              JSON.stringify(value),
            );
        }
      }),
    ),
};
