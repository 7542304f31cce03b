import { useDispatch } from 'react-redux';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { TRSlidingPage } from '@/components/pages/TRSlidingPage/TRSlidingPage';
import { t } from '@/i18n/i18n';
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
  return (
    <TRSlidingPage
      data={slides}
      onFinish={() => dispatch(updateOnboardingBoost(showOnboarding))}
      isLoading={isCounting && !showOnboarding}
    />
  );
}
