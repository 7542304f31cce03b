import { createReducer } from '@reduxjs/toolkit';
import { changeRecord, endPauses, removeRecord, storeRecord } from './actions';
import type { OutboxState } from './types';

export const INITIAL_STATE: OutboxState = { records: {} };

export const outboxReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeRecord, ({ records }, { payload: { record, replacedId } }) => {
      if (replacedId) delete records[replacedId];
      records[record.id] = record;
    })
    .addCase(changeRecord, ({ records }, { payload: { id, changes } }) => {
      const record = records[id];
      if (record) Object.assign(record, changes);
    })
    .addCase(removeRecord, ({ records }, { payload }) => {
      delete records[payload.id];
    })
    .addCase(endPauses, ({ records }, { payload }) => {
      // The call of one that is being sent lasts as long as it does.
      for (const record of Object.values(records)) {
        if (record.owner === payload.owner && record.status === 'waiting') record.nextTry = 0;
      }
    }),
);
