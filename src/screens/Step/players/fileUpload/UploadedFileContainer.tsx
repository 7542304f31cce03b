import { memo } from 'react';
import { useDispatch } from 'react-redux';
import { PickedFile } from '@/components/uploads/PickedFile/PickedFile';
import { removeUploadedFile, retryUploadFile } from '@/modules/steps/actions';
import type { UploadedFile } from '@/modules/steps/types';
import { hasFailedBefore } from './hasFailedBefore';

/** A picked file that was not handed in yet. */
export const UploadedFileContainer = memo(({ stepId, file }: { stepId: number; file: UploadedFile }) => {
  const dispatch = useDispatch();
  return (
    <PickedFile
      file={file}
      hasFailed={hasFailedBefore(file)}
      onRetry={() => dispatch(retryUploadFile(stepId, file))}
      onRemove={() => dispatch(removeUploadedFile(stepId, file.fileName))}
    />
  );
});
