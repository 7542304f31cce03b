import { put } from 'typed-redux-saga';
import { updateActionsHistory, updateTargetActionHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, GENERAL_TARGETS, MODEL_GENERAL } from '@/modules/actionHistory/constants';
import { withLoading } from '@/modules/workflows/loading';
import { offlineSagaGenerator } from '@/modules/workflows/offline';
import { watchLatest } from '@/modules/workflows/watchers';
import { updateOnboardingBoost } from '../actions';
import { FLAGS } from '../constants';

const target = GENERAL_TARGETS.BOOST_ONBOARDING;

/** Whoever has asked for the slides once more was counted the first time. */
function* updateOnboardingBoostSaga({ payload: { showBoost } }: ReturnType<typeof updateOnboardingBoost>) {
  if (showBoost) yield* put(updateTargetActionHistory(target, ACTION_VIEWED, MODEL_GENERAL));
  else yield* put(updateActionsHistory(target, ACTION_VIEWED, MODEL_GENERAL, target));
}

export const onboardingSagas = [
  watchLatest(
    updateOnboardingBoost,
    offlineSagaGenerator(withLoading({ loading: FLAGS.ONBOARDING_LOADING }, updateOnboardingBoostSaga)),
  ),
];
