import { call, type SagaGenerator, select } from 'typed-redux-saga';
import { inTurn } from '@/modules/workflows/inTurn';
import { askBeforeClosing } from '@/platform/closing';
import { type FirstState, getPersistor } from '@/store/current';

const SLICE = 'outbox';

/** The store reports by itself what the storage refuses. */
async function succeeds(operation: Promise<void> | undefined): Promise<boolean> {
  const [{ status }] = await Promise.allSettled([operation]);
  return status === 'fulfilled';
}

const hasRecordsSelector = ({ outbox }: FirstState): boolean => Object.keys(outbox.records).length > 0;

/** Done once the storage has all records. Where it takes none, the outbox works from memory, which ends with the page. */
export function* saveRecords() {
  const isSaved = yield* call(() => succeeds(getPersistor()?.flush(SLICE)));
  askBeforeClosing(!isSaved && (yield* select(hasRecordsSelector)));
}

/** Works on the records as the storage has them, while no other tab does. */
export const withRecords = <Result>(work: () => SagaGenerator<Result>): SagaGenerator<Result> =>
  inTurn(SLICE, function* workOnRecords() {
    yield* call(() => succeeds(getPersistor()?.refresh(SLICE)));
    const result = yield* work();
    yield* saveRecords();
    return result;
  });
