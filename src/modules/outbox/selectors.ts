import { createSelector } from '@reduxjs/toolkit';
import type { FirstState } from '@/store/current';
import type { OutboxRecord } from './types';

/** Whose work it is that is done now. Nothing as long as the profile is not there. */
export const ownerSelector = ({ authentication, profile }: FirstState): string | undefined =>
  authentication.accessToken && profile.id ? `${authentication.subdomain ?? ''}/${profile.id}` : undefined;

/** What the user has done and the platform has not answered yet, in order. Nobody sees the work of others. */
export const ownRecordsSelector = createSelector(
  ({ outbox }: FirstState) => outbox.records,
  ownerSelector,
  (records, owner) =>
    Object.values(records)
      .filter((record) => record.owner === owner && record.status !== 'returned')
      .sort((a, b) => (a.id < b.id ? -1 : 1)),
);

/** There is one of each line. */
export const toReturnedId = ({ owner, type, line }: Pick<OutboxRecord, 'owner' | 'type' | 'line'>): string =>
  `returned/${owner}/${type}/${line}`;

/** What the user has done last in this line, where the platform has refused it. */
export function returnedWorkSelector(state: FirstState, type: string, line: string): OutboxRecord | undefined {
  const owner = ownerSelector(state);
  return owner ? state.outbox.records[toReturnedId({ owner, type, line })] : undefined;
}
