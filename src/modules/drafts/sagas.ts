import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { dropDraft, isOfFiles, storeDraft } from './actions';

const isChange = isAnyOf(storeDraft, dropDraft);

/** Files go up in the tab in which they were picked. Another one can be the first to see that they have arrived. */
export const draftsSagas = shareChanges(
  'drafts',
  (action: Action) => isChange(action) && (dropDraft.match(action) || !isOfFiles(action.payload.name)),
);
