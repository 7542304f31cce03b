import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { inTurn } from '@/modules/workflows/inTurn';
import { askBeforeClosing } from '@/platform/closing';
import { ToastsService } from '@/services/toasts/ToastsService';
import { type FirstState, getPersistor } from '@/store/current';
import { OUTBOX_SAVING_ERROR } from './constants';

const SLICE = 'outbox';

/** The store reports by itself what the storage refuses. */
async function succeeds(operation: Promise<void> | undefined): Promise<boolean> {
  const [{ status }] = await Promise.allSettled([operation]);
  return status === 'fulfilled';
}

const hasRecordsSelector = ({ outbox }: FirstState): boolean => Object.keys(outbox.records).length > 0;

/** Tells whether the storage has all records now. Where not, the outbox works from memory, which ends with the page. */
export function* saveRecords(): SagaGenerator<boolean> {
  const isSaved = yield* call(() => succeeds(getPersistor()?.flush(SLICE)));
  const isAtRisk = !isSaved && (yield* select(hasRecordsSelector));
  askBeforeClosing(isAtRisk);
  const wasAtRisk = (yield* select(flagSelector, OUTBOX_SAVING_ERROR)) === true;
  if (isAtRisk !== wasAtRisk) yield* put(storeFlag(OUTBOX_SAVING_ERROR, isAtRisk));
  return isSaved;
}

let isFull = false;

/** Tells the learner each time that the storage begins to refuse work. Only a new record shows whether it does. */
export function* saveNewRecord() {
  const wasFull = isFull;
  isFull = !(yield* call(saveRecords));
  if (isFull && !wasFull) ToastsService.showError(t('write_on_storage_denied'));
}

/** Works on the records as the storage has them, while no other tab does. */
export const withRecords = <Result>(work: () => SagaGenerator<Result>): SagaGenerator<Result> =>
  inTurn(SLICE, function* workOnRecords() {
    yield* call(() => succeeds(getPersistor()?.refresh(SLICE)));
    const result = yield* work();
    yield* saveRecords();
    return result;
  });
