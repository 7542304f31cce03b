import type { SlidingPage } from '@/components/pages/TRSlidingPage/TRSlidingPage';
import { BoostOnboardingFirstIllustration } from '@/illustrations/BoostOnboardingFirstIllustration';
import { BoostOnboardingFourthIllustration } from '@/illustrations/BoostOnboardingFourthIllustration';
import { BoostOnboardingSecondIllustration } from '@/illustrations/BoostOnboardingSecondIllustration';
import { BoostOnboardingThirdIllustration } from '@/illustrations/BoostOnboardingThirdIllustration';
import { getFormattedData } from '@/modules/boost/lists';

/** What a boost is, told once to everybody. */
export const slides: SlidingPage[] = getFormattedData([
  {
    Image: BoostOnboardingFirstIllustration,
    testID: 'boost_onboarding.first',
    title: 'boost_onboarding.first.title',
    description: 'boost_onboarding.first.description',
  },
  {
    Image: BoostOnboardingSecondIllustration,
    testID: 'boost_onboarding.second',
    title: 'boost_onboarding.second.title',
    description: 'boost_onboarding.second.description',
  },
  {
    Image: BoostOnboardingThirdIllustration,
    testID: 'boost_onboarding.third',
    title: 'boost_onboarding.third.title',
    description: 'boost_onboarding.third.description',
  },
  {
    Image: BoostOnboardingFourthIllustration,
    testID: 'boost_onboarding.fourth',
    title: 'boost_onboarding.fourth.title',
    description: 'boost_onboarding.fourth.description',
  },
]);
