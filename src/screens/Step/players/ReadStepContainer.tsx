import { useState } from 'react';
import { useSelector } from 'react-redux';
import { canCommentSelector } from '@/modules/stepcomments/selectors';
import { textStepGenerator } from '@/modules/steps/selectors/contents';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../types';
import { TRStepReadStep } from './TRStepReadStep';

export function ReadStepContainer({ stepId, stepTitle, isFullscreen }: StepPlayerProps) {
  const [textSelector] = useState(textStepGenerator);
  const content = useSelector((state: RootState) => textSelector(state, { stepId }));
  const canComment = useSelector(canCommentSelector);
  return <TRStepReadStep title={stepTitle} content={content} canComment={canComment} isFullscreen={isFullscreen} />;
}
