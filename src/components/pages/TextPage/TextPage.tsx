import { type ScrollViewProps, StyleSheet } from 'react-native';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { useIsConnected } from '@/modules/connection/selectors';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';

/** Room for a long text below a screen's header. It scrolls, and keeps clear of what the device has at its edges. */
export function TextPage(view: ScrollViewProps) {
  const isLandscape = useIsLandscape();
  // Offline, the notice below the app keeps the lower edge clear.
  const bottomSpace = useIsConnected() ? DeviceInsets.getBottomSpace() : 0;
  return (
    <TRScrollView
      {...view}
      contentContainerStyle={[styles.text, { paddingBottom: Metrics.PAGE_PADDING + bottomSpace }]}
      style={isLandscape && styles.besideNotch}
    />
  );
}

const styles = StyleSheet.create({
  text: { padding: Metrics.PAGE_PADDING },
  besideNotch: { marginHorizontal: DeviceInsets.getHorizontalSpace() },
});
