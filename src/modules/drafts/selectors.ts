import type { OutboxRecord } from '@/modules/outbox/types';
import type { FirstState } from '@/store/current';
import { returnDrafts } from './actions';
import type { LeftDrafts } from './types';

const holdsDrafts = (record: OutboxRecord): record is OutboxRecord<LeftDrafts> => record.type === returnDrafts.type;

/** What was typed in sessions that ended by themselves, and waits for its owners. */
export const leftRecordsSelector = ({ outbox }: FirstState): OutboxRecord<LeftDrafts>[] =>
  Object.values(outbox.records).filter(holdsDrafts);
