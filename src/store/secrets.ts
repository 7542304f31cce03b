import type { SecureStorage } from '@/platform/secureStorage/types';
import type { Storage, StoredValue } from '@/platform/storage/types';

/** Fields of saved entries that belong into the system's own place for secrets. */
export type Secrets = Record<string, readonly string[] | undefined>;

type Fields = Record<string, unknown>;

const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

const without = (fields: Fields, names: readonly string[]): Fields =>
  Object.fromEntries(Object.entries(fields).filter(([name]) => !names.includes(name)));

/** The same storage, whose entries come and go without their secrets. Where there is no such place, they stay. */
export function withSecrets(storage: Storage, place: SecureStorage | undefined, secrets: Secrets): Storage {
  if (!place) return storage;

  const write = async (names: readonly string[], value: StoredValue | undefined) => {
    for (const name of names) {
      // The secret belongs to another entry by now.
      if (isRecord(value) && !(name in value)) continue;
      const secret = isRecord(value) ? value[name] : null;
      await place.write(name, typeof secret === 'string' ? secret : null);
    }
  };

  return {
    ...storage,
    read: async (key) => {
      const value = await storage.read(key);
      const names = secrets[key];
      // Some systems keep secrets longer than the app: without an entry they are somebody else's.
      if (!names || !isRecord(value)) return value;
      const found = await Promise.all(names.map(async (name) => [name, await place.read(name)]));
      return { ...value, ...Object.fromEntries(found) };
    },
    write: async (entries) => {
      const stripped = { ...entries };
      for (const [key, names = []] of Object.entries(secrets)) {
        if (!(key in entries)) continue;
        const value = entries[key];
        await write(names, value);
        if (isRecord(value)) stripped[key] = without(value, names);
      }
      await storage.write(stripped);
    },
  };
}
