import type { OutboxKind, OutboxKinds } from './types';

let kinds: OutboxKinds = {};

/** The store's table knows every feature, so it is handed in by whoever starts the workflows. */
export const setKinds = (table: OutboxKinds): void => {
  kinds = table;
};

/** Nothing for work that is not sent by way of the outbox. */
export const findKind = (type: string): OutboxKind | undefined => kinds[type];
