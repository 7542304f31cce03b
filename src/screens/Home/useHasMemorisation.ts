import { useSelector } from 'react-redux';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { isDomoscioUserSelector } from '@/modules/profile/selectors';

/** Whether the company repeats what was learnt, with this learner too. */
export function useHasMemorisation(): boolean {
  const isStudent = useSelector(isDomoscioUserSelector);
  return Boolean(useFeatureFlag(Slugs.DomoscioLockIntegration).value) && isStudent;
}
