import { useState } from 'react';
import { useSelector } from 'react-redux';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { askUserAnalyticsPermissionsSelector } from '@/modules/profile/selectors';

/**
 * Whether the user still has to be asked about cookies. They may close the question: it comes again with the next screen
 * that asks. Nothing else should open before `isSettled`, which waits until it is known whether the company asks at all.
 */
export function useUserConsent() {
  const hasNotAnswered = useSelector(askUserAnalyticsPermissionsSelector);
  const { value, loading } = useFeatureFlag(Slugs.ActivateUserConsentModal);
  const [isClosed, setClosed] = useState(false);
  const isOpen = hasNotAnswered && !isClosed;
  return {
    isSettled: !isOpen || !(loading || value),
    request: { show: isOpen && Boolean(value), onClose: () => setClosed(true) },
  };
}
