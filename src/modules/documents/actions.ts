import { createAction } from '@reduxjs/toolkit';

/** Gives the learner the file itself: by its id in the document store, or by its address. */
export const downloadOriginalDocument = createAction(
  'DOWNLOAD_ORIGINAL_DOCUMENT',
  (box: number | string | null | undefined, stepId: number) => ({ payload: { box, stepId } }),
);
