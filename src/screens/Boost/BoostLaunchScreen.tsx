import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { TRSlidingPage } from '@/components/pages/TRSlidingPage/TRSlidingPage';
import { t } from '@/i18n/i18n';
import { changeTargetActionHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, GENERAL_TARGETS, MODEL_GENERAL } from '@/modules/actionHistory/constants';
import { updateOnboardingBoost } from '@/modules/boost/actions';
import { FLAGS } from '@/modules/boost/constants';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { slides } from './slides';

/** Introduces boosts. Once that has counted, the stack no longer has this page, and shows what lies behind it. */
export function BoostLaunchScreen({ route }: { route: { params?: RouteParams['BoostLaunch'] } }) {
  const dispatch = useDispatch();
  const isCounting = useLocalFlag(FLAGS.ONBOARDING_LOADING);
  // Whoever has asked for the slides was counted before.
  const showOnboarding = route.params?.showOnboarding ?? false;
  usePageTitle(t('boost'));
  useEffect(() => {
    if (!showOnboarding) return;
    // Otherwise the next visit would begin with them, where the learner has left them by Back.
    return () => {
      dispatch(changeTargetActionHistory(GENERAL_TARGETS.BOOST_ONBOARDING, ACTION_VIEWED, MODEL_GENERAL, true));
    };
  }, [dispatch, showOnboarding]);
  return (
    <TRSlidingPage
      data={slides}
      onFinish={() => dispatch(updateOnboardingBoost(showOnboarding))}
      isLoading={isCounting && !showOnboarding}
    />
  );
}
