import { useState } from 'react';
import { useSelector } from 'react-redux';
import { screencastOmaticStepGenerator } from '@/modules/steps/selectors/films';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { TRStepVideoStep } from './TRStepVideoStep';
import { useReports } from './useReports';

/** Always from its start, and done as soon as the time is: the company's rules are for other films. */
export function ScreencastStepContainer(props: StepPlayerProps) {
  const [contentSelector] = useState(screencastOmaticStepGenerator);
  const content = useSelector((state: RootState) => contentSelector(state, { stepId: props.stepId }));
  return <TRStepVideoStep {...props} {...useReports(props)} content={content} />;
}
