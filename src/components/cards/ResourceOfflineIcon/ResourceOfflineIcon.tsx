import { StyleSheet, View } from 'react-native';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { ignoreSecondPress, LATE_SECOND_PRESS } from '@/components/overlays/Layers/secondPress';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';

interface ResourceOfflineIconProps {
  /** Of the resource, for screen readers. */
  title?: string;
  /** Whether it is on the device. */
  isOfflineItem: boolean;
  /** Whether it is on its way there. */
  isLoading: boolean;
  storeOfflineResource: () => void;
  deleteOfflineResource: () => void;
  iconTestID?: string;
}

const SIZE = 23;

/** Keeps a resource on the device, or gives it up. */
export function ResourceOfflineIcon({
  title = '',
  isOfflineItem,
  isLoading,
  storeOfflineResource,
  deleteOfflineResource,
  iconTestID,
}: ResourceOfflineIconProps) {
  if (isLoading) {
    return (
      <View style={styles.place} testID="resource_offline_download_loader">
        <TRActivityIndicator />
      </View>
    );
  }
  const press = () => {
    // What is small has been kept before a second press, which would remove it again.
    ignoreSecondPress(LATE_SECOND_PRESS);
    if (isOfflineItem) deleteOfflineResource();
    else storeOfflineResource();
  };
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={[t(isOfflineItem ? 'remove' : 'download'), title].filter(Boolean).join(': ')}
      onPress={press}
      style={styles.place}
      testID={isOfflineItem ? 'resource_offline_downloaded_icon' : 'resource_offline_download_icon'}
    >
      <TRIcon
        name={isOfflineItem ? 'fa-solid fa-cloud-check' : 'fa-solid fa-cloud-arrow-down'}
        size={SIZE}
        color={isOfflineItem ? defaultColors.contextual.toastSuccess : defaultColors.grey.medium}
        testID={iconTestID}
      />
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', justifyContent: 'center', width: SIZE, height: SIZE },
});
