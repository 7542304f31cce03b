import { useState } from 'react';
import { useSelector } from 'react-redux';
import { ltiExternalToolStepGenerator } from '@/modules/steps/selectors/contents';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { LtiExternalToolStep } from './LtiExternalToolStep';

export function LtiExternalToolStepContainer(props: StepPlayerProps) {
  const [contentSelector] = useState(ltiExternalToolStepGenerator);
  const content = useSelector((state: RootState) => contentSelector(state, props));
  return <LtiExternalToolStep content={content} />;
}
