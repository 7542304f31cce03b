import { createAction } from '@reduxjs/toolkit';
import type { DraftName, Drafts } from './types';

const toPayload = <Name extends DraftName>(name: Name, draft: Drafts[Name]) => ({ payload: { name, draft } });

export const storeDraft = createAction('drafts/store', toPayload);

/** To be called once the draft was sent. What has been changed since then stays. */
export const dropDraft = createAction('drafts/drop', toPayload);
