import { put, select } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import type { OutboxKind } from '@/modules/outbox/types';
import { toFormData } from '@/utils/formData';
import { changeTargetActionHistory, type updateActionsHistory } from './actions';
import { ACTION_VIEWED } from './constants';
import { isToCountSelector } from './selectors';
import type { DoneAction, SeenThing } from './types';

type Work = ReturnType<typeof updateActionsHistory>;

/** What everybody is shown once. Of all else the platform counts how often it was done. */
export const isSeenOnce = ({ payload: { target, targetCheck = target, action } }: Work): boolean =>
  action === ACTION_VIEWED && targetCheck === target;

export const postAction = ({ target, action }: DoneAction) =>
  sendToMiddleware('POST', '/actionhistory', toFormData({ action, target, referer: 'mobile' }));

/** A tour, a tip or a questionnaire. It is no harm when the platform hears twice of one. */
export const seenThing: OutboxKind<Work, SeenThing> = {
  *copy(work) {
    if (!isSeenOnce(work) || !(yield* select(isToCountSelector, work))) return undefined;
    const { target, action } = work.payload;
    return { line: `seen/${target}`, content: { target, action, model: work.meta.model } };
  },
  join: (_former, own) => own,
  *send({ content }) {
    yield* postAction(content);
    // Where the learner has signed in again since, the record was all that knew of it.
    yield* put(changeTargetActionHistory(content.target, content.action, content.model, true));
  },
};
