import { delay, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { dropDraft, storeDraft } from '@/modules/drafts/actions';
import { saveDrafts } from '@/modules/drafts/sharedSagas';
import type { Drafts, OpenTry } from '@/modules/drafts/types';
import { findRefusal } from '@/modules/middleware/answers';
import { toOutcome, withinSession } from '@/modules/middleware/withinSession';
import { offline, online } from '@/modules/offlineQueue/actions';
import { judge } from '@/modules/outbox/failures';
import { DEFAULT_TIMEOUT, isGivenUp, isUnanswered, noteUnanswered } from '@/platform/http';
import { reportFailure } from '@/services/crashReports/reportFailure';
import type { RootState } from '@/store/current';
import { showFailure, Untold } from './failures';
import { inTurn } from './inTurn';
import { PAUSES } from './pauses';

/** Milliseconds. */
const PAUSE = 1000;

/** Gives up once the network has gone. */
function* whileConnected<Answer>(question: SagaGenerator<Answer>) {
  if (!(yield* select(isConnectedSelector))) return undefined;
  const { outcome } = yield* race({ outcome: toOutcome(question), end: take(offline) });
  return outcome;
}

const hasNoWord = (failure: unknown): boolean => ['busy', 'unanswered'].includes(judge(failure));

function* askUntilTold<Answer>(ask: () => SagaGenerator<Answer>, lost: unknown, pauses: readonly number[]) {
  for (let turn = 0; turn < pauses.length; ) {
    const { isDue } = yield* race({ isDue: delay(pauses[turn] ?? 0), isBack: take(online) });
    // The way back to a network begins the pauses anew: the platform may still be at the call.
    turn = isDue ? turn + 1 : 0;
    if (!isDue) continue;
    try {
      const outcome = yield* whileConnected(ask());
      if (outcome) return outcome;
    } catch (failure) {
      // Thrown anew, the lost one says that the call has not arrived. A slow platform may still do it.
      if (failure === lost ? !isGivenUp(lost) : !hasNoWord(failure)) throw failure;
    }
  }
  return undefined;
}

/**
 * Asks what has become of a call until the platform tells, also when the network has gone or the platform is busy. `lost` is
 * how the call has failed: where `ask` throws it anew, the call has not arrived.
 */
export function* findOut<Answer>(
  ask: () => SagaGenerator<Answer>,
  lost?: unknown,
  // Without a call that may still be on its way there is nothing to wait for.
  pauses: readonly number[] = lost && !findRefusal(lost) ? PAUSES : [0, ...PAUSES.slice(1)],
): SagaGenerator<Answer> {
  // Slow answers take of the same time.
  const { told } = yield* withinSession(race({ told: askUntilTold(ask, lost, pauses), end: delay(DEFAULT_TIMEOUT) }));
  if (!told) throw new Untold(lost);
  return told.result;
}

/**
 * Makes a call. Where its answer is lost, `ask` finds out what has become of it, or fails. What changes nothing more when it
 * comes twice is simply sent again.
 */
export function* askIfLost<Answer>(
  request: () => SagaGenerator<Answer>,
  ask: (failure: unknown) => SagaGenerator<Answer> = request,
  pauses?: readonly number[],
): SagaGenerator<Answer> {
  // What was pressed without a network has never left.
  const hasLeft = yield* select(isConnectedSelector);
  try {
    return yield* request();
  } catch (failure) {
    if (!hasLeft || !isUnanswered(failure)) throw failure;
    return yield* findOut(() => ask(failure), failure, pauses);
  }
}

/** Milliseconds: longer than it takes to read what has happened. */
const LOCK_TIME = 10_000;

/**
 * For what reaches people, and cannot be asked for afterwards. Tells the user when it has failed, and that it may have gone
 * through where the answer was lost. Whoever calls looks busy until this ends: so nobody sends it twice by a second press.
 * Gives whether it has arrived.
 */
export function* sendOnce(request: SagaGenerator<unknown>): SagaGenerator<boolean> {
  try {
    yield* request;
    return true;
  } catch (failure) {
    reportFailure('What reaches people has failed:', failure);
    const isOpen = isUnanswered(failure);
    showFailure(isOpen ? new Untold(failure) : failure);
    if (isOpen) yield* delay(LOCK_TIME);
    return false;
  }
}

type TryName = Extract<keyof Drafts, `sent ${string}`>;
type Writer = TryName extends `sent ${infer Name}` ? Name : never;

/** What somebody says to others. */
interface Saying extends Pick<OpenTry, 'words' | 'drafts'> {
  writer: Writer;
  /** The highest id where it goes. Nothing where none was ever loaded: an older text could be taken for this one. */
  newestSelector: (state: RootState) => number | undefined;
  /** Gives the id that it has got. */
  send: () => SagaGenerator<number>;
  /** Asks the platform for what has become of a try. */
  find: (open: OpenTry) => SagaGenerator<number | undefined>;
}

const openTrySelector = ({ drafts }: RootState, writer: Writer): OpenTry | undefined => drafts[`sent ${writer}`];

/** What the writer held has arrived. */
function* endTry(writer: Writer, drafts: OpenTry['drafts']) {
  for (const { name, draft } of drafts) yield* put(dropDraft(name, draft));
  const open = yield* select(openTrySelector, writer);
  if (open) yield* put(dropDraft(`sent ${writer}`, open));
}

/** Whatever keeps the platform from telling, it stays open whether the words have arrived. */
function* lookFor(open: OpenTry, find: Saying['find']): SagaGenerator<number | undefined> {
  try {
    return yield* find(open);
  } catch (failure) {
    throw noteUnanswered(failure);
  }
}

/** Milliseconds: no try lasts longer. An end further away is that of a clock which was ahead. */
const LONGEST_TRY = 2 * DEFAULT_TIMEOUT;

function isOver(end: number): boolean {
  const rest = end - Date.now();
  return rest <= 0 || rest > LONGEST_TRY;
}

/** What has become of a former try. As long as it may be on its way, whoever says the same again waits for it. */
function* findFormer({ writer, words, find }: Saying, former: OpenTry): SagaGenerator<number | undefined> {
  if (words[0] !== former.words[0]) return undefined;
  // With other files it is something new, for which the former one must not be taken.
  const isSame = words.every((part) => former.words.includes(part));
  const end = isSame ? ((yield* select(openTrySelector, writer))?.end ?? 0) : 0;
  for (;;) {
    const isLast = isOver(end);
    const id = yield* lookFor(former, find);
    if (id !== undefined || isLast) return isSame ? id : undefined;
    yield* delay(PAUSE);
  }
}

/** The try is written down before it begins: the app can be closed at any moment. */
function* tryAnew({ writer, words, drafts, newestSelector, send, find }: Saying): SagaGenerator<number> {
  const newest = yield* select(newestSelector);
  if (newest === undefined) return yield* send();
  const begin = Date.now();
  const open: OpenTry = { words, drafts, newest, end: begin + DEFAULT_TIMEOUT };
  yield* put(storeDraft(`sent ${writer}`, open));
  yield* saveDrafts();
  try {
    const findId = function* findId(failure: unknown) {
      const id = yield* lookFor(open, find);
      if (id === undefined) throw failure;
      return id;
    };
    // The next press asks again: nobody has to wait for that.
    return yield* askIfLost(send, findId, [0]);
  } catch (failure) {
    // A platform that was slow may need as long again. On a dead line there is nothing to wait for.
    const end = (yield* select(isConnectedSelector)) ? 2 * Date.now() - begin : 0;
    yield* put(
      isUnanswered(failure) ? storeDraft(`sent ${writer}`, { ...open, end }) : dropDraft(`sent ${writer}`, open),
    );
    throw failure;
  }
}

function* say(saying: Saying): SagaGenerator<number | undefined> {
  const { writer, drafts } = saying;
  // Whoever is at it in another tab drops it with the answer.
  const former = yield* select(openTrySelector, writer);
  return yield* inTurn(`sent ${writer}`, function* sayInTurn() {
    const arrived = former && (yield* findFormer(saying, former));
    const isHeard = arrived !== undefined && !(yield* select(openTrySelector, writer));
    const id = arrived ?? (yield* tryAnew(saying));
    yield* endTry(writer, drafts);
    return isHeard ? undefined : id;
  });
}

/**
 * Says something to others, and never twice: where nobody knows whether the same words have arrived, the platform is asked
 * first, also after a restart and in another tab. Then the writer lets go of its drafts. Gives the id, unless another tab has
 * heard it.
 */
export function* sayOnce(saying: Saying): SagaGenerator<number | undefined> {
  const canLeave = yield* select(isConnectedSelector);
  try {
    return yield* say(saying);
  } catch (failure) {
    throw canLeave && isUnanswered(failure) ? new Untold(failure) : failure;
  }
}

/** Milliseconds that the word of another tab may take. */
const WORD_TIME = 500;

/**
 * To be called when more is known of the place where a writer's texts go. Where the app was closed during a try that `find`
 * sees there, its drafts go, and this gives the id.
 */
export const settleTry = (
  writer: Writer,
  find: (open: OpenTry) => SagaGenerator<number | undefined>,
): SagaGenerator<number | undefined> =>
  inTurn(`sent ${writer}`, function* settle() {
    if (!(yield* select(openTrySelector, writer))) return undefined;
    yield* delay(WORD_TIME);
    const open = yield* select(openTrySelector, writer);
    const id = open && (yield* find(open));
    if (id !== undefined) yield* endTry(writer, open?.drafts ?? []);
    return id;
  });
