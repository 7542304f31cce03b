import { useState } from 'react';
import { useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { ltiExternalToolStepGenerator } from '@/modules/steps/selectors/contents';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { LtiExternalToolStep } from './LtiExternalToolStep';
import { useFreshContent } from './useFreshContent';

export function LtiExternalToolStepContainer(props: StepPlayerProps) {
  const [contentSelector] = useState(ltiExternalToolStepGenerator);
  const content = useSelector((state: RootState) => contentSelector(state, props));
  // The address carries a token, and what the device holds can be older than that.
  return useFreshContent(props) ? <LtiExternalToolStep content={content} /> : <TRLoader />;
}
