import { createAction } from '@reduxjs/toolkit';
import type { AnyDrafts, DraftName, LeftDrafts } from './types';

const toPayload = <Name extends DraftName>(name: Name, draft: AnyDrafts[Name]) => ({ payload: { name, draft } });

export const storeDraft = createAction('drafts/store', toPayload);

/** To be called once the draft was sent. What has been changed since then stays. */
export const dropDraft = createAction('drafts/drop', toPayload);

/** To the one who has typed them. What is there by then is newer. */
export const returnDrafts = createAction<LeftDrafts>('drafts/return');

export const isOfFiles = (name: string): boolean => name.startsWith('files to ');
