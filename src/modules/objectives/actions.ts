import { createAction } from '@reduxjs/toolkit';

/** Shows an objective on the tab that has it. `origin` is "deepLink" when a link has asked for it. */
export const navigateTabByObjectiveId = createAction(
  'objective/navigate-to-tab-by-objective-id',
  (selectedObjectiveId: number, origin?: string) => ({ payload: { selectedObjectiveId, origin } }),
);
