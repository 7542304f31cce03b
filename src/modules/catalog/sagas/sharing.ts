import { call } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { attempt } from '@/modules/workflows/attempt';
import { sendOnce } from '@/modules/workflows/lostAnswers';
import { watchEvery } from '@/modules/workflows/watchers';
import { fetchUsersAvailableToShareTraining, shareTrainingByEmail } from '../actions';
import type { RecipientAnswer } from '../answers';

function* fetchUsersAvailableToShareTrainingSaga({
  payload: { callback },
}: ReturnType<typeof fetchUsersAvailableToShareTraining>) {
  const outcome = yield* attempt(call(apiCall<RecipientAnswer[]>, { endpoint: '/users/recipients' }));
  yield* call(callback, Boolean(outcome), outcome?.answer ?? []);
}

function* shareTrainingByEmailSaga({ payload: { callback, ...mail } }: ReturnType<typeof shareTrainingByEmail>) {
  const endpoint = '/training/catalog/share-training-by-email';
  // A success has no body.
  const isSent = yield* sendOnce(call(apiCall, { method: 'POST', endpoint, body: mail, shouldParseJson: false }));
  yield* call(callback, isSent);
}

// Every caller waits for an answer of its own.
export const sharingSagas = [
  watchEvery(fetchUsersAvailableToShareTraining, fetchUsersAvailableToShareTrainingSaga),
  watchEvery(shareTrainingByEmail, shareTrainingByEmailSaga),
];
