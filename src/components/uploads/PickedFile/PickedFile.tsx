import { useDispatch, useSelector } from 'react-redux';
import { ignoreSecondPress } from '@/components/overlays/Layers/secondPress';
import { FileControl, TRUploadedFile } from '@/components/uploads/UploadedFile/TRUploadedFile';
import { getUploadState } from '@/components/uploads/UploadedFile/uploadState';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { COMPLEX_FLAGS } from '@/modules/flags/constants';
import { flagEntrySelector } from '@/modules/flags/selectors';
import { cancelUploadTempMedia } from '@/modules/media/actions';
import type { UploadFile, UploadProgress } from '@/modules/media/types';
import { openFile } from '@/platform/fileViewer';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { LinkingService } from '@/services/linking/LinkingService';
import type { RootState } from '@/store/current';

interface PickedFileProps {
  file: UploadFile;
  /** The file has not arrived, whatever else is known of its upload. */
  hasFailed: boolean;
  onRetry: () => void;
  /** Takes it out of its owner's list. An upload that goes on ends by itself. */
  onRemove: () => void;
}

const { FILE_TEMP_UPLOADING_LOADING, FILE_UPLOAD_LOADING } = COMPLEX_FLAGS;

/** Milliseconds between the removal of a file and the end of its upload. */
const CANCEL_DELAY = 100;

const progressSelector = (state: RootState, fileName: string) =>
  flagEntrySelector<UploadProgress>(state, FILE_UPLOAD_LOADING, fileName);

/** A picked file that goes up ahead of what it belongs to. It is drawn again only when its own upload moves on. */
export function PickedFile({ file, hasFailed, onRetry, onRemove }: PickedFileProps) {
  const { uri, url, fileName, fileRealName, name, type } = file;
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  const uploadState = useSelector((state: RootState) =>
    getUploadState({
      hasFailed,
      progress: progressSelector(state, fileName),
      isPending: flagEntrySelector(state, FILE_TEMP_UPLOADING_LOADING, fileName) !== undefined,
    }),
  );
  const percentage = useSelector((state: RootState) => progressSelector(state, fileName)?.percentage);
  const canRetry = useSelector((state: RootState) => !progressSelector(state, fileName)?.hasError);

  const isUnderWay = uploadState === 'waiting' || uploadState === 'sending';

  const open = () => {
    openFile(uri).catch((error) => {
      reportFailure('A picked file could not be shown:', error);
      // In a browser it has gone with its page, and a device may have no app for it. The platform has it too.
      return LinkingService.openUrl(url);
    });
  };
  const remove = () => {
    // The next file moves up.
    ignoreSecondPress();
    onRemove();
    // Also when the screen is gone by then.
    if (isUnderWay) setTimeout(() => dispatch(cancelUploadTempMedia(fileName)), CANCEL_DELAY);
  };
  return (
    <TRUploadedFile
      name={fileRealName || name || fileName}
      type={type}
      state={uploadState}
      percentage={percentage}
      role="button"
      onPress={open}
    >
      {uploadState === 'failed' && canRetry && isConnected && (
        <FileControl icon="fa-solid fa-rotate-right" label={t('retry')} onPress={onRetry} testID="picked-file-retry" />
      )}
      <FileControl icon="fa-solid fa-xmark-large" label={t('remove')} onPress={remove} testID="picked-file-remove" />
    </TRUploadedFile>
  );
}
