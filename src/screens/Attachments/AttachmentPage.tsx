import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useIsConnected } from '@/modules/connection/selectors';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';

interface AttachmentPageProps {
  children: ReactNode;
  /** A film that fills the screen has nothing to press down there. */
  reachesBottom?: boolean;
  testID: string;
}

/** Keeps a file clear of the device's edges. Offline the notice below the app keeps the lower one clear. */
export function AttachmentPage({ children, reachesBottom = false, testID }: AttachmentPageProps) {
  const isConnected = useIsConnected();
  const isLandscape = useIsLandscape();
  return (
    <View
      style={[
        styles.page,
        isConnected && !reachesBottom && { paddingBottom: DeviceInsets.getBottomSpace() },
        isLandscape && { paddingHorizontal: DeviceInsets.getHorizontalSpace() },
      ]}
      testID={testID}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: defaultColors.foundations.white },
});
