import { usePreventRemove } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { createFileSources } from '@/components/uploads/fileSources';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { useLocalFlag } from '@/modules/flags/selectors';
import { uploadFiles } from '@/modules/steps/actions';
import { getSendFilesErrorFlag } from '@/modules/steps/constants';
import type { SentFile, UploadedFile } from '@/modules/steps/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';
import { DeadlineStatus } from './DeadlineStatus';
import { type Deadline, isFileOnTime, showDeadline, useIsOnTime } from './deadline';
import { FadeInList } from './FadeInList';
import { ImportFileButton } from './ImportFileButton';
import { SentFileContainer } from './SentFileContainer';
import { UploadBar } from './UploadBar';

interface TRStepFileUploadStepProps {
  stepId: number;
  /** HTML. */
  description: string;
  deadline: Deadline;
  userTimezone: string;
  /** Picked, and not handed in yet. */
  uploadedFiles: UploadedFile[];
  sentFiles: SentFile[];
  isUploading: boolean;
  isSending: boolean;
}

/** Learners pick files, which go up at once, and then hand them in. */
export function TRStepFileUploadStep({
  stepId,
  description,
  deadline,
  userTimezone,
  uploadedFiles,
  sentFiles,
  isUploading,
  isSending,
}: TRStepFileUploadStepProps) {
  const dispatch = useDispatch();
  const sheet = useRef<SheetHandle>(null);
  const [isListVisible, setListVisible] = useState(true);
  const isOnTime = useIsOnTime(deadline, userTimezone);
  const hasLostAnswer = useLocalFlag(getSendFilesErrorFlag(stepId));
  usePreventRemove(isSending && !hasLostAnswer, doNothing);

  const hasDeadline = Boolean(deadline.deadline);
  const hasSentFiles = sentFiles.length > 0;
  const openSheet = () => sheet.current?.show();
  const sources = createFileSources({
    fileList: uploadedFiles,
    onPicked: (files) => {
      setListVisible(true);
      dispatch(uploadFiles(stepId, files));
    },
  });
  return (
    <>
      <TRScrollView bounces={false} contentContainerStyle={styles.page} style={styles.scroll} testID="file-upload-step">
        {hasDeadline && (
          <View style={styles.deadline} testID="step-deadline">
            <TRStyledText type="sSemiBold" style={styles.shrinking}>
              {`${t('step_file_upload.deadline')} ${showDeadline(deadline, userTimezone)}`}
            </TRStyledText>
            <DeadlineStatus isOnTime={isOnTime} />
          </View>
        )}
        {description !== '' && <TRHtmlRenderer html={description} testID="step-files-description" />}
        {hasSentFiles ? (
          <View style={styles.sent}>
            <View style={styles.heading}>
              <TRIcon name="fa-solid fa-check" size={14} color={defaultColors.grey.medium} />
              <TRStyledText type="sBold" color={defaultColors.grey.medium} role="heading">
                {toCapitals(t('step_file_upload.sent_files', { nb: sentFiles.length }))}
              </TRStyledText>
            </View>
            <FadeInList
              data={sentFiles}
              keyExtractor={({ id }) => String(id)}
              renderItem={({ item }) => (
                <SentFileContainer
                  stepId={stepId}
                  file={item}
                  isOnTime={hasDeadline ? isFileOnTime(item.createddate, deadline, userTimezone) : undefined}
                  canDelete={isOnTime}
                />
              )}
              style={styles.files}
              testID="step-sent-files"
            />
          </View>
        ) : (
          <View style={description === '' && styles.centred}>
            <ImportFileButton onPressFile={openSheet} />
          </View>
        )}
      </TRScrollView>
      {(uploadedFiles.length > 0 || hasSentFiles) && (
        <UploadBar
          stepId={stepId}
          files={uploadedFiles}
          hasSentFiles={hasSentFiles}
          isUploading={isUploading}
          isSending={isSending}
          isListVisible={isListVisible}
          onToggleList={() => setListVisible(!isListVisible)}
          onAddFiles={openSheet}
        />
      )}
      <TRBottomSheetBox ref={sheet} inFront actions={sources} />
    </>
  );
}

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  page: { flexGrow: 1, gap: Metrics.PAGE_PADDING, padding: Metrics.PAGE_PADDING },
  deadline: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Metrics.GRIDx2,
    padding: Metrics.GRIDx3,
    borderRadius: Metrics.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.background,
  },
  shrinking: { flexShrink: 1 },
  sent: { gap: Metrics.GRIDx2 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  files: { gap: Metrics.GRIDx2 },
  centred: { flex: 1, justifyContent: 'center' },
});
