import type { SlidingPage } from '@/components/pages/TRSlidingPage/TRSlidingPage';
import { BoostOnboardingFirstIllustration } from '@/illustrations/BoostOnboardingFirstIllustration';
import { BoostOnboardingFourthIllustration } from '@/illustrations/BoostOnboardingFourthIllustration';
import { BoostOnboardingSecondIllustration } from '@/illustrations/BoostOnboardingSecondIllustration';
import { BoostOnboardingThirdIllustration } from '@/illustrations/BoostOnboardingThirdIllustration';
import { getFormattedData } from '@/modules/boost/lists';

export const slides: SlidingPage[] = getFormattedData([
  {
    Image: BoostOnboardingFirstIllustration,
    title: 'boost_onboarding.first.title',
    description: 'boost_onboarding.first.description',
  },
  {
    Image: BoostOnboardingSecondIllustration,
    title: 'boost_onboarding.second.title',
    description: 'boost_onboarding.second.description',
  },
  {
    Image: BoostOnboardingThirdIllustration,
    title: 'boost_onboarding.third.title',
    description: 'boost_onboarding.third.description',
  },
  {
    Image: BoostOnboardingFourthIllustration,
    title: 'boost_onboarding.fourth.title',
    description: 'boost_onboarding.fourth.description',
  },
]);
