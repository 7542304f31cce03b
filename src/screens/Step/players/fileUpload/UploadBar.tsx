import { memo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { sendFiles } from '@/modules/steps/actions';
import type { UploadedFile } from '@/modules/steps/types';
import { focus } from '@/platform/focus';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { FoldingFrame } from './FoldingFrame';
import { hasFailedBefore } from './hasFailedBefore';
import { UploadedFileContainer } from './UploadedFileContainer';

interface UploadBarProps {
  stepId: number;
  files: UploadedFile[];
  hasSentFiles: boolean;
  isUploading: boolean;
  isSending: boolean;
  isListVisible: boolean;
  onToggleList: () => void;
  onAddFiles: () => void;
}

/** Below the page: what was picked, and the way to hand it in. */
export function UploadBar({
  stepId,
  files,
  hasSentFiles,
  isUploading,
  isSending,
  isListVisible,
  onToggleList,
  onAddFiles,
}: UploadBarProps) {
  const { primary } = useCustomizationColors();
  const dispatch = useDispatch();
  const hasFiles = files.length > 0;
  return (
    <View style={styles.bar} testID="step-upload-bar">
      {hasFiles && (
        <>
          <TRTouchableOpacity
            role="button"
            aria-expanded={isListVisible}
            onPress={onToggleList}
            style={styles.heading}
            testID="step-files-toggle"
          >
            <TRStyledText type="sBold" color={defaultColors.grey.medium} style={styles.title}>
              {toCapitals(t('step_file_upload.selected_files', { count: files.length }))}
            </TRStyledText>
            <TRIcon
              name={isListVisible ? 'fa-solid fa-chevron-down' : 'fa-solid fa-chevron-up'}
              size={14}
              color={defaultColors.grey.medium}
            />
          </TRTouchableOpacity>
          <UploadedFiles stepId={stepId} files={files} isVisible={isListVisible} />
        </>
      )}
      <View style={[styles.buttons, hasFiles && styles.belowFiles]}>
        {hasFiles && hasSentFiles && (
          <TRTouchableOpacity
            role="button"
            aria-label={t('step_file_upload.add_files')}
            disabled={isUploading}
            onPress={onAddFiles}
            style={[styles.add, { backgroundColor: primary }, isUploading && styles.dimmed]}
            testID="step-files-add"
          >
            <TRIcon name="fa-solid fa-plus" size={16} color={defaultColors.foundations.white} />
          </TRTouchableOpacity>
        )}
        {hasFiles ? (
          <TRButton
            text={t('step_file_upload.send_files', { nb: files.length })}
            iconName="fa-solid fa-paper-plane-top"
            iconPosition="right"
            isIconFlipped={isRTLMode()}
            isLoading={isUploading}
            disabled={isUploading || isSending || files.some(hasFailedBefore)}
            onPress={() => void dispatch(sendFiles(stepId, files))}
            style={styles.main}
            testID="step-files-send"
          />
        ) : (
          <TRButton
            text={t('step_file_upload.add_files')}
            iconName="fa-solid fa-plus"
            isLoading={isUploading}
            disabled={isUploading}
            onPress={onAddFiles}
            style={styles.main}
            testID="step-files-send"
          />
        )}
      </View>
    </View>
  );
}

/** Beyond it the list scrolls. */
const LARGEST_HEIGHT = 190;
/** What stands above and below the list. On a phone held sideways the page gets half of what is left. */
const OTHERS_HEIGHT = 260;
const ROW_HEIGHT = 28 + 2 * Metrics.GRIDx1;

const keyOf = ({ fileName }: UploadedFile): string => fileName;

const UploadedFiles = memo(
  ({ stepId, files, isVisible }: { stepId: number; files: UploadedFile[]; isVisible: boolean }) => {
    const [contentHeight, setContentHeight] = useState(0);
    const height = Math.min(LARGEST_HEIGHT, (useWindowDimensions().height - OTHERS_HEIGHT) / 2);
    const renderFile = ({ item }: { item: UploadedFile }) => <UploadedFileContainer stepId={stepId} file={item} />;
    return (
      <FoldingFrame height={Math.min(contentHeight, height)} isOpen={isVisible}>
        <View style={{ height }} {...(!isVisible && focus.coveredProps)}>
          <TRFlatList
            data={files}
            keyExtractor={keyOf}
            renderItem={renderFile}
            estimatedItemSize={ROW_HEIGHT}
            onContentSizeChange={(_, measured) => setContentHeight(measured)}
            useSafeAreaViewInLandscape={false}
            testID="step-files"
          />
        </View>
      </FoldingFrame>
    );
  },
);

const ADD_SIZE = 32;

const styles = StyleSheet.create({
  bar: {
    padding: Metrics.PAGE_PADDING,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: defaultColors.grey.light,
  },
  heading: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  title: { flex: 1 },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  belowFiles: { marginTop: Spacing.NORMAL_PADDING },
  add: {
    width: ADD_SIZE,
    height: ADD_SIZE,
    borderRadius: ADD_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dimmed: { opacity: 0.3 },
  main: { flex: 1 },
});
