import type { Action } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchEvery } from '@/modules/workflows/watchers';
import { getErrorMessage } from '@/utils/errors';
import { beginTab, toggleShowFeedback, updateActionsHistory, updateTargetActionHistory } from './actions';
import { MODEL_FEEDBACK } from './constants';
import { isSeenOnce, postAction } from './outboxKinds';
import { isToCountSelector, showFeedbackSelector } from './selectors';

/** What is not accepted now is not counted: the learner does the same once more. */
function* isAccepted({ payload }: ReturnType<typeof updateActionsHistory>) {
  if (!(yield* select(isConnectedSelector))) return false;
  try {
    yield* postAction(payload);
    return true;
  } catch (error) {
    console.error('Error while updating information to actionsHistory', getErrorMessage(error));
    return false;
  }
}

export function* updateActionsHistorySaga(work: ReturnType<typeof updateActionsHistory>) {
  const { target, targetCheck, action } = work.payload;
  const { model } = work.meta;
  if (!(yield* select(isToCountSelector, work))) return;

  // What was seen is not shown again, whenever the outbox reaches the platform.
  if (!isSeenOnce(work) && !(yield* call(isAccepted, work))) return;
  yield* put(updateTargetActionHistory(target, action, model));
  if (!targetCheck && model === MODEL_FEEDBACK) yield* put(toggleShowFeedback(false));
}

const isNewSession = (action: Action) => toggleShowFeedback.match(action) && action.payload.showFeedback;

/** A tab that opens later has not heard that this one has asked, and may still be asking. */
function* tellNewTab() {
  if (!(yield* select(showFeedbackSelector))) yield* put(toggleShowFeedback(false));
}

/** What was seen in one tab does not open in another, nor does a second questionnaire on the same day. */
const isShared = (action: Action) =>
  updateTargetActionHistory.match(action) ||
  beginTab.match(action) ||
  (toggleShowFeedback.match(action) && !action.payload.showFeedback);

export const actionsHistorySagas = [
  watchEvery(updateActionsHistory, updateActionsHistorySaga),
  watchEvery(beginTab, tellNewTab),
  ...shareChanges('action history', isShared),
  watchEvery(isNewSession, function* announce() {
    yield* put(beginTab());
  }),
];
