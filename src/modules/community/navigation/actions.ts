import { createAction } from '@reduxjs/toolkit';
import type { ReceivedId } from '../types';

// What somebody presses in the menu or follows from elsewhere. `origin` is "deepLink" when a link has asked for it.

export const onEntityPress = createAction('ON_ENTITY_PRESS', (entityId: number) => ({ payload: { entityId } }));

export const onBoardPress = createAction('ON_BOARD_PRESS', (boardId: number, entityId: number) => ({
  payload: { boardId, entityId },
}));

/** With `isGoBack` the talk opens anew although it is the current one. */
export const onTalkPress = createAction(
  'ON_TALK_PRESS',
  (
    talkId: number,
    boardId: number,
    entityId: number,
    isGoBack = false,
    shouldRefreshMenu = false,
    origin?: string,
  ) => ({ payload: { talkId, boardId, entityId, isGoBack, shouldRefreshMenu, origin } }),
);

/** Back to the talk that was visited before. */
export const onTalkBackPress = createAction(
  'ON_TALK_BACK_PRESS',
  (talkId: number, boardId: number, entityId: number) => ({ payload: { talkId, boardId, entityId } }),
);

export const redirectUserToDM = createAction(
  'community-nav/redirect-user-to-direct-message',
  (talkId: ReceivedId, origin?: string) => ({ payload: { talkId, origin } }),
);

/** With `answeredMessageId` its thread opens above the talk. */
export const redirectUserToTalk = createAction(
  'community-nav/redirect-user-to-talk',
  (talkId: ReceivedId, boardId: ReceivedId, entityId: ReceivedId, answeredMessageId?: ReceivedId | null) => ({
    payload: { talkId, boardId, entityId, answeredMessageId },
  }),
);
