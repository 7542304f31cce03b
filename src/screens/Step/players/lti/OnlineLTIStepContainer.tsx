import { useState } from 'react';
import { useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { ltiStepGenerator } from '@/modules/steps/selectors/contents';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { OnlineLTIStep } from './OnlineLTIStep';
import { useFreshContent } from './useFreshContent';

export function OnlineLTIStepContainer(props: StepPlayerProps) {
  const [contentSelector] = useState(ltiStepGenerator);
  const ltiContent = useSelector((state: RootState) => contentSelector(state, props));
  return useFreshContent(props) ? <OnlineLTIStep ltiContent={ltiContent} /> : <TRLoader />;
}
