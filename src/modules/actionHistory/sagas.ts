import { put, select } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { watchEvery } from '@/modules/workflows/watchers';
import { getErrorMessage } from '@/utils/errors';
import { toFormData } from '@/utils/formData';
import { toggleShowFeedback, updateActionsHistory, updateTargetActionHistory } from './actions';
import { ACTION_VIEWED, MODEL_FEEDBACK } from './constants';
import { isActionsHistoryCheckViewedGenerator } from './selectors';

/** What is not accepted now is not counted: the learner meets the same thing once more. */
export function* updateActionsHistorySaga({ payload, meta }: ReturnType<typeof updateActionsHistory>) {
  const { target, targetCheck, action } = payload;
  if (!(yield* select(isConnectedSelector))) return;

  const isViewedSelector = isActionsHistoryCheckViewedGenerator(meta.model);
  if (targetCheck && (yield* select(isViewedSelector, `${targetCheck}_${ACTION_VIEWED}`))) return;

  try {
    const form = toFormData({ action, target, referer: 'mobile' });
    yield* sendToMiddleware('POST', '/actionhistory', form);
    yield* put(updateTargetActionHistory(target, action, meta.model));
    if (!targetCheck && meta.model === MODEL_FEEDBACK) yield* put(toggleShowFeedback(false));
  } catch (error) {
    console.error('Error while updating information to actionsHistory', getErrorMessage(error));
  }
}

export const actionsHistorySagas = [watchEvery(updateActionsHistory, updateActionsHistorySaga)];
