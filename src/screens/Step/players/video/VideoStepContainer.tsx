/*
 * Feeds the film player from the store and writes back where its learner stopped. The position is
 * kept under a key of company, user and step, which is looked up first, and then under the older
 * key without the company. Each new position goes under the full key and clears the older one.
 */
import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { companyIdSelector } from '@/modules/companyinfos/selectors';
import { ALLOWED_FLAGS } from '@/modules/flags/persisted/constants';
import { createFlagSelector } from '@/modules/flags/persisted/selectors';
import { userFunctionalCookiesSelector, userIdSelector } from '@/modules/profile/selectors';
import { videoStepGenerator } from '@/modules/steps/selectors/films';
import { isStepUnheardSelector } from '@/modules/steps/selectors/record';
import {
  isVideoAutoPlayEnabledSelector,
  isVideoOnlyValidatedWhenCompletedSelector,
} from '@/modules/steps/selectors/settings';
import { noteOpenedStep, storeVideoProgress } from '@/modules/steps/trackingActions';
import { wasStepOpenedSelector } from '@/modules/tracking/selectors';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { TRStepVideoStep } from './TRStepVideoStep';
import { useReports } from './useReports';

const positionsSelector = createFlagSelector<Record<string, number> | undefined>(ALLOWED_FLAGS.STEP_VIDEO_PROGRESS);

export function VideoStepContainer(props: StepPlayerProps) {
  const { stepId } = props;
  const dispatch = useDispatch();
  const [contentSelector] = useState(videoStepGenerator);
  /** Positions of older versions lack the company. */
  const formerKey = `${useSelector(userIdSelector)}_${stepId}`;
  // Company 1, user 7 and step 5 give `1_7_5`, and `7_5` as the former key.
  const key = `${useSelector(companyIdSelector)}_${formerKey}`;
  const positions = useSelector(positionsSelector);
  // A step that was opened hands on no status, because `usePosition` begins at 0 when it is told
  // `notstarted`.
  const wasOpened = useSelector(
    (state: RootState) => isStepUnheardSelector(state, stepId) || wasStepOpenedSelector(state, stepId),
  );
  // This runs after the first render, when `usePosition` has already chosen its start, so noting
  // the step does not change where the film begins.
  useEffect(() => void dispatch(noteOpenedStep(stepId)), [dispatch, stepId]);
  return (
    <TRStepVideoStep
      {...props}
      {...useReports(props)}
      status={wasOpened ? undefined : props.status}
      content={useSelector((state: RootState) => contentSelector(state, { stepId }))}
      isVideoAutoPlayEnabled={useSelector(isVideoAutoPlayEnabledSelector)}
      isVideoOnlyValidatedWhenCompleted={useSelector(isVideoOnlyValidatedWhenCompletedSelector)}
      savedPosition={positions?.[key] ?? positions?.[formerKey]}
      saveVideoProgress={useSelector(userFunctionalCookiesSelector)}
      storePosition={(position) => {
        dispatch(storeVideoProgress(key, position));
        // Otherwise the old position would come back through the fallback as soon as the new key
        // is forgotten.
        dispatch(storeVideoProgress(formerKey, -1));
      }}
    />
  );
}
