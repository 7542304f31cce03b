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
import { storeVideoProgress } from '@/modules/steps/trackingActions';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { TRStepVideoStep } from './TRStepVideoStep';
import { useReports } from './useReports';

const positionsSelector = createFlagSelector<Record<string, number> | undefined>(ALLOWED_FLAGS.STEP_VIDEO_PROGRESS);

/** Films that were open in this run of the app. The platform can still call their steps not started. */
const opened = new Set<string>();

export function VideoStepContainer(props: StepPlayerProps) {
  const { stepId } = props;
  const dispatch = useDispatch();
  const [contentSelector] = useState(videoStepGenerator);
  /** Positions of older versions lack the company. */
  const formerKey = `${useSelector(userIdSelector)}_${stepId}`;
  const key = `${useSelector(companyIdSelector)}_${formerKey}`;
  const positions = useSelector(positionsSelector);
  const isUnheard = useSelector((state: RootState) => isStepUnheardSelector(state, stepId));
  const status = isUnheard || opened.has(key) ? undefined : props.status;
  useEffect(() => void opened.add(key), [key]);
  return (
    <TRStepVideoStep
      {...props}
      {...useReports(props)}
      status={status}
      content={useSelector((state: RootState) => contentSelector(state, { stepId }))}
      isVideoAutoPlayEnabled={useSelector(isVideoAutoPlayEnabledSelector)}
      isVideoOnlyValidatedWhenCompleted={useSelector(isVideoOnlyValidatedWhenCompletedSelector)}
      savedPosition={positions?.[key] ?? positions?.[formerKey]}
      saveVideoProgress={useSelector(userFunctionalCookiesSelector)}
      storePosition={(position) => {
        dispatch(storeVideoProgress(key, position));
        dispatch(storeVideoProgress(formerKey, -1));
      }}
    />
  );
}
