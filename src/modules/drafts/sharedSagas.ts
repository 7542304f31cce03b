import { call, delay, put, race, select } from 'typed-redux-saga';
import { removeRecord, storeRecord } from '@/modules/outbox/actions';
import { ownerSelector, toReturnedId } from '@/modules/outbox/selectors';
import { attempt } from '@/modules/workflows/attempt';
import { getPersistor, type RootState } from '@/store/current';
import { returnDrafts } from './actions';
import { leftRecordsSelector } from './selectors';
import type { LeftDrafts } from './types';

/** Done once the storage has what was typed, or refuses it. The store reports by itself what cannot be saved. */
export function* saveDrafts() {
  yield* call(() => Promise.allSettled([getPersistor()?.flush('drafts')]));
}

const leftDraftsSelector = ({ drafts, quizz_answers }: RootState): LeftDrafts => ({
  drafts,
  answers: Object.fromEntries(Object.entries(quizz_answers).filter(([stepId]) => `run ${stepId}` in drafts)),
});

/** Milliseconds. The session ends whatever becomes of the storage. */
const LONGEST_READ = 3000;

/** At the start of the app, a session can end before anything of it is there. */
function* readAhead() {
  const reading = getPersistor()?.peek(['drafts', 'quizz_answers']);
  if (!reading) return undefined;
  const { read } = yield* race({ read: attempt(call(() => reading)), end: delay(LONGEST_READ) });
  return read?.answer;
}

/** Right before the store is emptied. They wait for their owner as work does that the platform has returned. */
export function* keepDrafts() {
  const owner = yield* select(ownerSelector);
  if (!owner) return;
  const saved = yield* readAhead();
  const content = yield* select((state: RootState) => leftDraftsSelector({ ...state, ...saved }));
  if (Object.keys(content.drafts).length === 0) return;
  const place = { owner, type: returnDrafts.type, line: '' };
  yield* put(storeRecord({ ...place, id: toReturnedId(place), content, status: 'returned', tries: 0, nextTry: 0 }));
}

/** Whoever logs out leaves nothing behind, also before their profile has brought back what was typed. */
export function* dropLeftDrafts() {
  for (const { id } of yield* select(leftRecordsSelector)) yield* put(removeRecord(id));
}
