import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { fetchStep } from '@/modules/steps/actions';
import { stepLastFetchDateSelector } from '@/modules/steps/selectors/record';
import { isOfVisit } from '@/modules/steps/visits';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';

/**
 * Whether the content has come for this visit. The platform signs a launch for one use and a short time: tools refuse
 * what was stored with an earlier visit, or in advance.
 */
export function useFreshContent({ trainingId, stepId }: Pick<StepPlayerProps, 'trainingId' | 'stepId'>): boolean {
  const dispatch = useDispatch();
  const fetchedAt = useSelector((state: RootState) => stepLastFetchDateSelector(state, stepId));
  // What comes later is newer, whatever its time says: the device's clock may have been set back.
  const [outdated] = useState(() => (isOfVisit(Number(fetchedAt)) ? undefined : fetchedAt));
  const isFresh = fetchedAt !== null && fetchedAt !== outdated;
  useEffect(() => {
    if (!isFresh) dispatch(fetchStep(trainingId, stepId, false, false));
  }, [dispatch, isFresh, trainingId, stepId]);
  return isFresh;
}
