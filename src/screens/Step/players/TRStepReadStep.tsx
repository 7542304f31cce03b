import { memo } from 'react';
import { TRHtmlRenderer } from '@/components/html/TRHtmlRenderer';

interface TRStepReadStepProps {
  /** HTML in either field. */
  content?: { text?: string; content?: string };
  canComment?: boolean;
  isFullscreen?: boolean;
}

export const TRStepReadStep = memo(function TRStepReadStep({ content }: TRStepReadStepProps) {
  return <TRHtmlRenderer html={content?.text ?? content?.content ?? ''} />;
});
