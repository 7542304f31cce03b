import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useIsConnected } from '@/modules/connection/selectors';
import { canCommentSelector } from '@/modules/stepcomments/selectors';
import { documentStepGenerator } from '@/modules/steps/selectors/contents';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { TRStepDocumentStep } from './TRStepDocumentStep';

export function DocumentStepContainer(props: StepPlayerProps) {
  const [contentSelector] = useState(documentStepGenerator);
  const content = useSelector((state: RootState) => contentSelector(state, props));
  const canComment = useSelector(canCommentSelector);
  return <TRStepDocumentStep {...props} content={content} canComment={canComment} isConnected={useIsConnected()} />;
}
