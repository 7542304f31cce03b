import { useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { useLocalFlag } from '@/modules/flags/selectors';
import { timeZoneSelector } from '@/modules/profile/selectors';
import { FLAGS, getSendFilesLoadingFlag } from '@/modules/steps/constants';
import { fileUploadStepGenerator } from '@/modules/steps/selectors/contents';
import { stepDeadlineGenerator, stepFilesGenerator } from '@/modules/steps/selectors/record';
import type { SentFile } from '@/modules/steps/types';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { TRStepFileUploadStep } from './TRStepFileUploadStep';

const NO_DEADLINE = {};
const NONE_SENT: SentFile[] = [];

export function FileUploadStepContainer({ stepId }: StepPlayerProps) {
  const [select] = useState(() => ({
    content: fileUploadStepGenerator(),
    deadline: stepDeadlineGenerator(),
    files: stepFilesGenerator(),
  }));
  const content = useSelector((state: RootState) => select.content(state, { stepId }));
  const deadline = useSelector((state: RootState) => select.deadline(state, { stepId }));
  const files = useSelector((state: RootState) => select.files(state, { stepId }));
  const uploadedFiles = useMemo(() => Object.values(files?.uploadedFiles ?? {}), [files?.uploadedFiles]);
  return (
    <TRStepFileUploadStep
      stepId={stepId}
      description={content?.description ?? ''}
      deadline={deadline ?? NO_DEADLINE}
      userTimezone={useSelector(timeZoneSelector)}
      uploadedFiles={uploadedFiles}
      sentFiles={files?.sentFiles ?? NONE_SENT}
      isUploading={useLocalFlag(FLAGS.FILES_UPLOAD_LOADING)}
      isSending={useLocalFlag(getSendFilesLoadingFlag(stepId))}
    />
  );
}
