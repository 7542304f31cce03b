import { createSelector } from '@reduxjs/toolkit';
import type { FirstState } from '@/store/current';

/** Whose work it is that is done now. Nothing as long as the profile is not there. */
export const ownerSelector = ({ authentication, profile }: FirstState): string | undefined =>
  authentication.accessToken && profile.id ? `${authentication.subdomain ?? ''}/${profile.id}` : undefined;

/** What the user has done and the platform has not answered yet, in order. Nobody sees the work of others. */
export const ownRecordsSelector = createSelector(
  ({ outbox }: FirstState) => outbox.records,
  ownerSelector,
  (records, owner) =>
    Object.values(records)
      .filter((record) => record.owner === owner)
      .sort((a, b) => (a.id < b.id ? -1 : 1)),
);
