import { call } from 'typed-redux-saga';
import { handleDeleteScorm, handleScormDownload } from '@/modules/scorm/sharedPackageSagas';
import type { DownloadKind } from './types';

export const scorm: DownloadKind = {
  *download(stepId, _, content) {
    yield* call(handleScormDownload, stepId, content);
    return true;
  },
  remove: ({ id }, onDeleted) => handleDeleteScorm(id, onDeleted),
};
