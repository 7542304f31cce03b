import { all, type ForkEffect } from 'redux-saga/effects';
import { connectionSagas } from '@/modules/connection/sagas';
import type { OutboxKinds } from '@/modules/outbox/types';
import { storage } from '@/platform/storage';
import { getPersistor, getStore } from './current';
import { addSlices, initStore, restoreSlices } from './initStore';
import type { Persistor } from './savedState';
import { slices } from './slices';
import type { AppStore } from './state';

const started = new Set<Persistor>();

/** Also of what earlier stores have yet to save. */
export async function emptyStorage(): Promise<void> {
  await Promise.allSettled([...started].map((persistor) => persistor.flush()));
  started.clear();
  await storage.write(Object.fromEntries((await storage.keys()).map((key) => [key, undefined])));
}

/**
 * For tests: what brings the work of all features to the platform, or that of some kinds alone. It has to start before
 * theirs. Its code is loaded only here, since it needs more than a test has that draws something.
 */
export async function createOutboxWorkflows(kinds?: OutboxKinds): Promise<ForkEffect[]> {
  const { createOutboxSagas } = await import('@/modules/outbox/sagas');
  return createOutboxSagas(kinds ?? (await import('./outboxKinds')).outboxKinds);
}

/** For tests: the app's own store, restored from whatever the storage holds, with workflows of the test's choice. */
export async function startStore(
  workflows: ForkEffect[] = connectionSagas,
): Promise<{ store: AppStore; persistor: Persistor }> {
  initStore(function* start() {
    yield all(workflows);
  });
  const [store, persistor] = [getStore(), getPersistor()];
  if (!store || !persistor) throw new Error('The store was not created');
  started.add(persistor);
  addSlices(slices);
  await restoreSlices();
  return { store, persistor };
}

/** The same with nothing in it. */
export async function startEmptyStore(workflows: ForkEffect[] = []) {
  await emptyStorage();
  return startStore(workflows);
}
