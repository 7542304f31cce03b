import { call, fork, put, type SagaGenerator, select, spawn } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { FLAGS } from '@/modules/authentication/constants';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { flagSelector } from '@/modules/flags/selectors';
import { DEFAULT_TIMEOUT } from '@/platform/http';
import { visibility } from '@/platform/visibility';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { ToastsService } from '@/services/toasts/ToastsService';
import type { RootState } from '@/store/current';
import { Milliseconds } from '@/utils/durations';
import { changeRecord, endPauses, removeRecord, storeRecord } from './actions';
import { judge, type Verdict } from './failures';
import { isHeldBack, releaseRecord } from './holds';
import { findKind } from './kinds';
import { addNews, takeNews, tellOutcome } from './outcomes';
import { ownerSelector, ownRecordsSelector, toReturnedId } from './selectors';
import { saveRecords } from './storage';
import type { OutboxRecord, Outcome } from './types';

const FIRST_PAUSE = 2 * Milliseconds.second;
const LONGEST_PAUSE = 5 * Milliseconds.minute;
export const NEVER = Number.POSITIVE_INFINITY;

/** As long as nobody answers, everything waits. */
let silentUntil = 0;

/** How many calls in a row nobody has answered. */
let silences = 0;

/** Records on which our own code fails. They wait until the next start. */
const broken = new Set<string>();

/** A fifth longer or shorter by chance: after a breakdown all apps would come back at once. */
const toPause = (tries: number): number =>
  Math.min(FIRST_PAUSE * 2 ** (tries - 1), LONGEST_PAUSE) * (0.8 + 0.4 * Math.random());

/** Milliseconds until then. No pause is as long as that: otherwise the device's clock was set back. */
function timeUntil(end: number): number {
  const time = end - Date.now();
  return time < 2 * LONGEST_PAUSE ? time : 0;
}

/**
 * Whether a call that nobody waits for any more can still arrive. The page that has made it is gone, and the platform may
 * be slow.
 */
export const isUnderWay = ({ status, nextTry }: OutboxRecord): boolean =>
  status === 'sending' && timeUntil(nextTry) > 0;

/** Until the start's check has ended, it is open whether the session stands. */
export const canSendSelector = (state: RootState): boolean =>
  isConnectedSelector(state) &&
  ownerSelector(state) !== undefined &&
  flagSelector(state, FLAGS.APP_DISPATCH_LOADING) !== true;

/** Makes calls for a record. They cancel themselves when the session ends, but not whoever waits for them here. */
function* attempt({ id, owner }: OutboxRecord, calls: () => SagaGenerator<unknown>): SagaGenerator<Verdict> {
  const found: { verdict: Verdict } = { verdict: 'left' };
  function* judgeCalls() {
    if ((yield* select(ownerSelector)) !== owner) return;
    try {
      yield* call(calls);
      found.verdict = 'accepted';
    } catch (failure) {
      if ((yield* select(ownerSelector)) !== owner) return;
      found.verdict = judge(failure);
      if (found.verdict !== 'broken') return;
      broken.add(id);
      CrashReportService.captureException(failure);
    }
  }
  // Done when all that it has forked is, whatever way that went.
  yield* call(function* untilTheyEnd() {
    yield* fork(judgeCalls);
  });
  return found.verdict;
}

/** The user's records that are still to be answered. Another version of the app can have left some that nobody can send. */
function* selectOpen() {
  return (yield* select(ownRecordsSelector)).filter(({ status, type }) => status !== 'refused' && findKind(type));
}

/** Nothing when the platform does not answer that either. */
function* hasArrived(record: OutboxRecord): SagaGenerator<boolean | undefined> {
  const ask = findKind(record.type)?.hasArrived;
  if (!ask) return false;
  const found: { answer?: boolean } = {};
  yield* attempt(record, function* () {
    found.answer = yield* call(ask, record);
  });
  return found.answer;
}

function* accept(record: OutboxRecord) {
  const content = findKind(record.type)?.rest?.(record.content);
  if (!content) yield* endRecord(record, 'accepted');
  else yield* put(changeRecord(record.id, { content, status: 'waiting', tries: 0, nextTry: Date.now() }));
}

function* endRecord(record: OutboxRecord, outcome: Outcome) {
  tellOutcome(record, outcome);
  yield* put(removeRecord(record.id));
  if (outcome === 'accepted' && findKind(record.type)?.refusal) yield* put(removeRecord(toReturnedId(record)));
  addNews(record, outcome);
}

function* refuse(record: OutboxRecord) {
  tellOutcome(record, 'refused');
  yield* put(changeRecord(record.id, { status: 'refused' }));
  if (findKind(record.type)?.refusal) {
    yield* put(storeRecord({ ...record, id: toReturnedId(record), status: 'returned' }));
  }
}

/** Decides what becomes of a record whose calls have ended. */
function* conclude(record: OutboxRecord, verdict: Verdict) {
  const { id, type, tries } = record;
  silentUntil = 0;
  silences = verdict === 'unanswered' ? silences + 1 : 0;
  const isUnheard = verdict === 'busy' || verdict === 'unanswered';
  const isThere = isUnheard ? yield* hasArrived(record) : verdict === 'accepted';
  // The work may have arrived: nothing must take its place any more.
  if (isThere === undefined) releaseRecord(id);
  if (isThere) {
    yield* accept(record);
    return;
  }

  const older = (yield* selectOpen()).filter((other) => other.id < id);
  if (verdict === 'refused' && older.length === 0) {
    yield* refuse(record);
    return;
  }
  if (verdict !== 'left' && isThere === false && findKind(type)?.keeps?.(record) === false) {
    yield* endRecord(record, 'unanswered');
    return;
  }

  // A step can be locked only because the one before has not arrived: it follows as soon as that was tried again.
  const olderTry = verdict === 'refused' ? Math.max(...older.map((other) => other.nextTry)) : 0;
  const nextTry = olderTry > Date.now() ? olderTry : Date.now() + toPause(tries);
  if (verdict === 'unanswered') silentUntil = Date.now() + toPause(silences);
  yield* put(changeRecord(id, { status: 'waiting', tries, nextTry }));
}

/** Whoever calls holds the lock. */
export function* sendRecord(record: OutboxRecord) {
  const kind = findKind(record.type);
  // The lock can have taken its time.
  if (!kind || !(yield* select(canSendSelector))) return;
  const begun: OutboxRecord = { ...record, status: 'sending', tries: record.tries + 1 };
  const { id, status, tries } = begun;
  const verdict = yield* attempt(begun, function* () {
    // The former call may have arrived late.
    if (record.tries > 0 && kind.hasArrived && (yield* call(kind.hasArrived, begun))) return;
    // Without `hasArrived` there is nothing to wait for before the next try.
    yield* put(changeRecord(id, { status, tries, nextTry: kind.hasArrived ? Date.now() + DEFAULT_TIMEOUT : 0 }));
    yield* saveRecords();
    yield* call(kind.send, begun);
  });
  yield* conclude(begun, verdict);
}

/** Tells the learner what was refused, if anybody is looking, and the features what has ended. */
function* settle() {
  for (const record of visibility.isHidden() ? [] : yield* select(ownRecordsSelector)) {
    if (record.status !== 'refused') continue;
    const { title } = record.content;
    const text = findKind(record.type)?.refusal?.() ?? t('something_went_wrong');
    if (title !== undefined) ToastsService.showError([title, text].filter(Boolean).join(': '));
    yield* put(removeRecord(record.id));
    addNews(record, 'refused');
  }
  const owner = yield* select(ownerSelector);
  for (const { record, outcome } of takeNews()) {
    const follow = findKind(record.type)?.settle;
    if (follow && record.owner === owner) yield* spawn(follow, record, outcome);
  }
}

/**
 * Sends the record that has been due for longest. Gives the milliseconds until another one is, 0 when it has to be looked
 * up.
 */
export function* sendNext(endsPauses: boolean): SagaGenerator<number> {
  // Its sender would hold the lock, so it has died, and nobody has heard an answer.
  const abandoned = (yield* selectOpen()).find((record) => record.status === 'sending' && !isUnderWay(record));
  if (abandoned) yield* conclude(abandoned, 'unanswered');
  if (endsPauses) {
    silentUntil = 0;
    yield* put(endPauses((yield* select(ownerSelector)) ?? ''));
  }

  const open = yield* selectOpen();
  const first = open.filter(({ line }, index) => open.findIndex((other) => other.line === line) === index);
  // By their age alone, one that is never answered would hold up all others.
  first.sort((a, b) => a.nextTry - b.nextTry);
  let rest = NEVER;
  for (const record of first) {
    const pause = broken.has(record.id) ? NEVER : timeUntil(Math.max(record.nextTry, silentUntil));
    if (pause > 0) rest = Math.min(rest, pause);
    else if (!(yield* call(isHeldBack, record.id))) {
      yield* sendRecord(record);
      return 0;
    }
  }
  yield* settle();
  return rest;
}
