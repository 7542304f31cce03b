import { put, select } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { updateTargetActionHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, GENERAL_TARGETS, MODEL_GENERAL } from '@/modules/actionHistory/constants';
import { isActionsHistoryCheckViewedGenerator } from '@/modules/actionHistory/selectors';
import { withLoading } from '@/modules/workflows/loading';
import { offlineSagaGenerator } from '@/modules/workflows/offline';
import { watchLatest } from '@/modules/workflows/watchers';
import { getErrorMessage } from '@/utils/errors';
import { toFormData } from '@/utils/formData';
import { updateOnboardingBoost } from '../actions';
import { FLAGS } from '../constants';

const target = GENERAL_TARGETS.BOOST_ONBOARDING;
const isViewedSelector = isActionsHistoryCheckViewedGenerator(MODEL_GENERAL);

/** Whoever has asked for the slides once more was counted the first time. */
function* updateOnboardingBoostSaga({ payload: { showBoost } }: ReturnType<typeof updateOnboardingBoost>) {
  try {
    if (!showBoost) {
      if (yield* select(isViewedSelector, `${target}_${ACTION_VIEWED}`)) return;
      const form = toFormData({ action: ACTION_VIEWED, target, referer: 'mobile' });
      yield* sendToMiddleware('POST', '/actionhistory', form);
    }
    yield* put(updateTargetActionHistory(target, ACTION_VIEWED, MODEL_GENERAL));
  } catch (error) {
    console.warn('Error while updating information to onboarding boost', getErrorMessage(error));
  }
}

export const onboardingSagas = [
  watchLatest(
    updateOnboardingBoost,
    offlineSagaGenerator(withLoading({ loading: FLAGS.ONBOARDING_LOADING }, updateOnboardingBoostSaga)),
  ),
];
