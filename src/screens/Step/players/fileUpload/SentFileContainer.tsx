import { memo } from 'react';
import { Alert, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRDivider } from '@/components/basics/TRDivider/TRDivider';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { FileControl, TRUploadedFile } from '@/components/uploads/UploadedFile/TRUploadedFile';
import { t } from '@/i18n/i18n';
import { useLocalFlag } from '@/modules/flags/selectors';
import { deleteSentFile } from '@/modules/steps/actions';
import { getDeleteLoadingFlag } from '@/modules/steps/constants';
import type { SentFile } from '@/modules/steps/types';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { TimeHelper } from '@/utils/TimeHelper';
import { DeadlineStatus } from './DeadlineStatus';

interface SentFileContainerProps {
  stepId: number;
  file: SentFile;
  /** Nothing for a step without a deadline. */
  isOnTime?: boolean;
  canDelete: boolean;
}

const { medium } = defaultColors.grey;

/** A file that was handed in. */
export const SentFileContainer = memo(({ stepId, file, isOnTime, canDelete }: SentFileContainerProps) => {
  const { id, name, type, url, createddate } = file;
  const dispatch = useDispatch();
  const isDeleting = useLocalFlag(getDeleteLoadingFlag(id));

  const askToDelete = () =>
    Alert.alert(t('step_file_upload.delete_alert.title'), t('step_file_upload.delete_alert.text'), [
      { text: t('cancel'), style: 'cancel' },
      { text: t('ok'), style: 'destructive', onPress: () => void dispatch(deleteSentFile(stepId, id)) },
    ]);
  return (
    <View style={styles.file}>
      <TRUploadedFile name={name} type={type} role="link" onPress={() => void LinkingService.openUrl(url)}>
        {canDelete && isDeleting && <TRActivityIndicator />}
        {canDelete && !isDeleting && (
          <FileControl icon="fa-solid fa-trash" label={t('remove')} onPress={askToDelete} testID="step-file-delete" />
        )}
      </TRUploadedFile>
      {createddate !== '' && (
        <>
          <TRDivider borderColor={defaultColors.foundations.outlineCards} />
          <View style={styles.foot}>
            <TRStyledText type="s" color={medium} style={styles.date}>
              {TimeHelper.formatDate(createddate)}
            </TRStyledText>
            {isOnTime !== undefined && <DeadlineStatus isOnTime={isOnTime} color={medium} />}
          </View>
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  file: {
    gap: Metrics.GRIDx1,
    paddingHorizontal: Metrics.GRIDx3,
    paddingVertical: Metrics.GRIDx2,
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Metrics.BORDER_RADIUS,
  },
  foot: { flexDirection: 'row', justifyContent: 'space-between', gap: Metrics.GRIDx2 },
  date: { flexShrink: 1 },
});
