import type { Action } from '@reduxjs/toolkit';
import { call, delay, join, put, type SagaGenerator, select, spawn, take } from 'typed-redux-saga';
import { withinSession } from '@/modules/middleware/withinSession';
import { fetchProfile, storeProfile } from '@/modules/profile/actions';
import { storeRecord, wakeSender } from './actions';
import { isHeldHere, releaseRecord } from './holds';
import { findKind } from './kinds';
import { findOutcome, noteWork } from './outcomes';
import { ownerSelector, ownRecordsSelector } from './selectors';
import { canSendSelector, isUnderWay, sendRecord } from './sender';
import { withRecords } from './storage';
import type { OutboxRecord, Outcome } from './types';

/** Milliseconds that the word of another tab may take. */
const WORD_TIME = 500;

/** A session can begin without its profile, when that could not be had. */
function* findOwner() {
  for (;;) {
    const owner = yield* select(ownerSelector);
    if (owner) return owner;
    yield* put(fetchProfile());
    yield* take(storeProfile);
  }
}

/** After all others, also when the device's clock was set back. */
function createId(others: OutboxRecord[]): string {
  const newest = Number.parseInt(others.at(-1)?.id ?? '0', 10);
  return `${Math.max(Date.now(), newest + 1)}-${Math.random().toString(36).slice(2, 10)}`;
}

/**
 * Writes down what the action leaves to be sent, from where the sender brings it to the platform whatever happens. Gives
 * the record's id, or nothing when there is nothing to send.
 */
export function* keepWork(action: Action): SagaGenerator<string | undefined> {
  const { type } = action;
  const kind = findKind(type);
  const copy = kind && (yield* call(kind.copy, action));
  if (!copy) return undefined;

  const owner = yield* withinSession(findOwner());
  const others = yield* select(ownRecordsSelector);
  const isReplaced = (other: OutboxRecord) =>
    other.type === type &&
    other.line === copy.line &&
    other.status === 'waiting' &&
    (isHeldHere(other.id) || (kind.join !== undefined && other.tries === 0));
  const replaced = others.find(isReplaced);
  const content = (replaced && kind.join?.(replaced.content, copy.content)) ?? copy.content;

  const id = createId(others);
  const record: OutboxRecord = { id, owner, type, line: copy.line, content, status: 'waiting', tries: 0, nextTry: 0 };
  noteWork(id);
  yield* put(storeRecord(record, replaced?.id));
  if (replaced) releaseRecord(replaced.id);
  return id;
}

const findRecord = (records: OutboxRecord[], id: string) => records.find((record) => record.id === id);

/** Sends the first record of the line in which this one stands. False when that has not ended, or there is none. */
function* sendFirstOfLine(id: string): SagaGenerator<boolean> {
  const own = yield* select(ownRecordsSelector);
  const record = findRecord(own, id);
  if (!record || record.status === 'refused') return false;
  const first = own.find(({ line, status }) => line === record.line && status !== 'refused') ?? record;
  if (isUnderWay(first)) return false;
  yield* sendRecord(first);
  return findOutcome(first.id) !== undefined;
}

function* sendNow(id: string): SagaGenerator<Outcome> {
  while (!findOutcome(id) && (yield* select(canSendSelector))) {
    if (!(yield* withRecords(() => sendFirstOfLine(id)))) break;
  }
  yield* put(wakeSender());

  const record = findRecord(yield* select(ownRecordsSelector), id);
  if (record?.status === 'refused') return 'refused';
  if (!record && !findOutcome(id)) yield* delay(WORD_TIME);
  return findOutcome(id) ?? 'unanswered';
}

/**
 * Sends one record now, after those before it in its line, whatever pause it is in. For whoever has to know how it ends:
 * "unanswered" leaves that open, and the record waits as long as its kind keeps it.
 */
export function* deliver(id: string): SagaGenerator<Outcome> {
  // The calls go on when whoever waits for them is gone.
  return yield* join(yield* spawn(sendNow, id));
}

/** Sends one after the other what the platform has to know first. Once it does not answer, the others wait as well. */
export function* deliverAll(isAwaited: (record: OutboxRecord) => boolean): SagaGenerator<void> {
  for (const { id } of (yield* select(ownRecordsSelector)).filter(isAwaited)) {
    if ((yield* deliver(id)) === 'unanswered') return;
  }
}
