import { call, put, select } from 'typed-redux-saga';
import { storeRecord } from '@/modules/outbox/actions';
import { ownerSelector, toReturnedId } from '@/modules/outbox/selectors';
import { getPersistor, getRestoration, type RootState } from '@/store/current';
import { returnDrafts } from './actions';
import type { LeftDrafts } from './types';

/** Done once the storage has what was typed, or refuses it. The store reports by itself what cannot be saved. */
export function* saveDrafts() {
  yield* call(() => Promise.allSettled([getPersistor()?.flush('drafts')]));
}

const leftDraftsSelector = ({ drafts, quizz_answers }: RootState): LeftDrafts => ({
  drafts,
  answers: Object.fromEntries(Object.entries(quizz_answers).filter(([stepId]) => `run ${stepId}` in drafts)),
});

/** Right before the store is emptied. They wait for their owner as work does that the platform has returned. */
export function* keepDrafts() {
  const owner = yield* select(ownerSelector);
  if (!owner) return;
  const restore = getRestoration();
  if (restore) yield* call(restore);
  const content = yield* select(leftDraftsSelector);
  if (Object.keys(content.drafts).length === 0) return;
  const place = { owner, type: returnDrafts.type, line: '' };
  yield* put(storeRecord({ ...place, id: toReturnedId(place), content, status: 'returned', tries: 0, nextTry: 0 }));
}
