import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRStateBox } from '@/components/courses/TRStateBox/TRStateBox';
import { TRStepIcon } from '@/components/courses/TRStepIcon/TRStepIcon';
import { ignoreSecondPress, LATE_SECOND_PRESS } from '@/components/overlays/Layers/secondPress';
import { TRTourGuideZone, type TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { DownloadState } from '@/modules/steps/constants';
import type { StepsTabItem } from '@/modules/steps/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { TRSyncIcon } from './TRSyncIcon';

interface TRTrainingStepItemProps {
  item: StepsTabItem;
  onPress: (item: StepsTabItem) => void;
  onDownload: (item: StepsTabItem) => void;
  /** Makes the download control a zone of a product tour. */
  offlineTourGuideProps?: TRTourGuideZoneProps;
}

const DOWNLOAD_SIZE = 24;
const { secondary900 } = defaultColors.default.blue;

function DownloadControl({ item, onDownload }: Pick<TRTrainingStepItemProps, 'item' | 'onDownload'>) {
  const isDownloading = item.downloadState === DownloadState.InProgress;
  const isDownloaded = item.downloadState === DownloadState.Terminated;
  const download = () => {
    // What is small has been downloaded before a second press, which would fetch it anew.
    ignoreSecondPress(LATE_SECOND_PRESS);
    onDownload(item);
  };
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={[
        `${t('download')}: ${item.title}`,
        ...(isDownloaded ? [t('downloads.single_step_download_success')] : []),
      ].join('. ')}
      aria-busy={isDownloading}
      disabled={!item.canDownload}
      onPress={download}
      style={styles.download}
      testID="training_step_download_touchable"
    >
      {isDownloading ? (
        <TRActivityIndicator color={secondary900} />
      ) : (
        <TRIcon name={item.dowwnloadIcon} size={DOWNLOAD_SIZE} color={item.dowwnloadIconColor} />
      )}
    </TRTouchableOpacity>
  );
}

/** A step of a course, or the sessions of a classroom module. */
export const TRTrainingStepItem = memo(function TRTrainingStepItem({
  item,
  onPress,
  onDownload,
  offlineTourGuideProps,
}: TRTrainingStepItemProps) {
  const { title, subtitle, status, icon, iconDone, imageExternal, canAccess, canAccessUI, isScormSyncing } = item;
  const faint = !canAccessUI && styles.faint;
  const downloadControl = <DownloadControl item={item} onDownload={onDownload} />;

  return (
    <View style={styles.row}>
      <TRTouchableOpacity
        role="button"
        disabled={!canAccess}
        onPress={() => onPress(item)}
        style={[styles.pressable, !canAccess && styles.faint]}
        testID="training_step_touchable"
      >
        <View style={faint}>
          {isScormSyncing ? <TRSyncIcon /> : <TRStepIcon iconName={icon} imageUrl={imageExternal} done={iconDone} />}
        </View>
        <View style={[styles.texts, faint]}>
          <TRStyledText type="semiBold">{title}</TRStyledText>
          {subtitle !== '' && (
            <TRStyledText type="s" color={isScormSyncing ? secondary900 : defaultColors.grey.medium}>
              {subtitle}
            </TRStyledText>
          )}
        </View>
        <TRStateBox status={status} />
      </TRTouchableOpacity>
      {offlineTourGuideProps ? (
        <TRTourGuideZone {...offlineTourGuideProps}>{downloadControl}</TRTourGuideZone>
      ) : (
        downloadControl
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx4, paddingVertical: Metrics.GRIDx2 },
  pressable: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx3 },
  texts: { flex: 1 },
  download: { alignItems: 'center', width: DOWNLOAD_SIZE },
  faint: { opacity: Metrics.DISABLED_OPACITY },
});
