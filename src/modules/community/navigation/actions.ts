import { createAction } from '@reduxjs/toolkit';

/** Opens a direct conversation. `origin` is "deepLink" when a link has asked for it. */
export const redirectUserToDM = createAction(
  'community-nav/redirect-user-to-direct-message',
  (talkId: number, origin?: string) => ({ payload: { talkId, origin } }),
);
