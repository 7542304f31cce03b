import { call, put, select } from 'typed-redux-saga';
import { fetchMyLevelsAction } from '@/modules/objectives/actions';
import { currentLevelXpSelector } from '@/modules/objectives/selectors';
import { loadProfile } from '@/modules/profile/sharedSagas';
import { attempt } from '@/modules/workflows/attempt';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchEvery } from '@/modules/workflows/watchers';
import { noteStanding } from '../actions';
import { MyTrainingListTypesProgress } from '../listTypes';
import { trainingCachedSelector } from '../selectors';
import { updateTrainingOnce } from '../sharedSagas';
import { standingNews } from '../standing';

type News = ReturnType<typeof noteStanding> & { meta?: { heardOf?: string } };

function* spreadNews({ payload: { trainingId, list }, meta }: News) {
  standingNews.set(standingNews.get() + 1);
  // The tab that tells has its steps already, and this one has them as they were.
  if (meta?.heardOf && (yield* select(trainingCachedSelector, trainingId))) yield* call(updateTrainingOnce, trainingId);
  // What the profile counts was asked for before the platform knew of the last steps.
  if (list !== MyTrainingListTypesProgress.Finished) return;
  yield* attempt(call(loadProfile));
  if ((yield* select(currentLevelXpSelector)) !== null) yield* put(fetchMyLevelsAction());
}

export const standingSagas = [...shareChanges('trainings', noteStanding.match), watchEvery(noteStanding, spreadNews)];
