import { createAction } from '@reduxjs/toolkit';
import type { AnyDrafts, DraftName } from './types';

const toPayload = <Name extends DraftName>(name: Name, draft: AnyDrafts[Name]) => ({ payload: { name, draft } });

export const storeDraft = createAction('drafts/store', toPayload);

/** To be called once the draft was sent. What has been changed since then stays. */
export const dropDraft = createAction('drafts/drop', toPayload);

export const isOfFiles = (name: DraftName): boolean => name.startsWith('files to ');
