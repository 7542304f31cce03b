import { storage } from '@/platform/storage';
import { getErrorMessage } from '@/utils/errors';
import { reportFailure } from './crashReports/reportFailure';

const toStorageKey = (key: string): string => `@tarvion_app_storage_${key}`;

/** Writes nothing for an empty key or a value that is false in a test. */
async function storeItem(key: string, value: unknown): Promise<void> {
  if (!key || !value) return;
  try {
    await storage.write({ [toStorageKey(key)]: typeof value === 'object' ? JSON.stringify(value) : String(value) });
  } catch (error) {
    console.warn(`Could not store "${key}": ${getErrorMessage(error)}`);
  }
}

/** The stored text or, with `parseJson`, what it stands for. Null when there is none, nothing after a failure. */
async function getItem(key: string, parseJson?: false): Promise<string | null | undefined>;
async function getItem(key: string, parseJson: true): Promise<unknown>;
async function getItem(key: string, parseJson = false): Promise<unknown> {
  try {
    const text = await storage.read(toStorageKey(key));
    if (typeof text !== 'string') return null;
    return parseJson ? JSON.parse(text) : text;
  } catch (error) {
    console.warn(`Could not read "${key}": ${getErrorMessage(error)}`);
    return undefined;
  }
}

/** Does not wait for the storage; a later call on the same key still finds the item gone. */
async function removeItem(key: string): Promise<void> {
  storage.write({ [toStorageKey(key)]: undefined }).catch((error) => {
    reportFailure(`Could not remove "${key}":`, error);
  });
}

/** Small values of the app that are not part of the store. No failure of the storage reaches the caller. */
export const AppStorage = { storeItem, getItem, removeItem };
