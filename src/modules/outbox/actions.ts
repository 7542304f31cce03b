import { createAction } from '@reduxjs/toolkit';
import type { OutboxRecord } from './types';

export const storeRecord = createAction('outbox/store-record', (record: OutboxRecord, replacedId?: string) => ({
  payload: { record, replacedId },
}));

export const changeRecord = createAction(
  'outbox/change-record',
  (id: string, changes: Partial<Pick<OutboxRecord, 'status' | 'tries' | 'nextTry' | 'content'>>) => ({
    payload: { id, changes },
  }),
);

export const removeRecord = createAction('outbox/remove-record', (id: string) => ({ payload: { id } }));

export const endPauses = createAction('outbox/end-pauses', (owner: string) => ({ payload: { owner } }));

/** Has the sender look for something to do. */
export const wakeSender = createAction('outbox/wake-sender');

/** The same, whatever waits for its next try. */
export const hurrySender = createAction('outbox/hurry-sender');
