import { useState } from 'react';
import { useSelector } from 'react-redux';
import { iframeStepGenerator } from '@/modules/steps/selectors/contents';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { TRStepIFrameStep } from './TRStepIFrameStep';

export function IFrameStepContainer(props: StepPlayerProps) {
  const [contentSelector] = useState(iframeStepGenerator);
  const content = useSelector((state: RootState) => contentSelector(state, props));
  return <TRStepIFrameStep {...props} content={content} />;
}
