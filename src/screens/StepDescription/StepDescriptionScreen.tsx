import { StyleSheet } from 'react-native';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { useIsConnected } from '@/modules/connection/selectors';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** All that is written about a step. */
export function StepDescriptionScreen(props: { route?: { params?: RouteParams['StepDescription'] } }) {
  const isConnected = useIsConnected();
  const isLandscape = Metrics.isLandscape(useScreenOrientation());
  const bottomSpace = isConnected ? DeviceInsets.getBottomSpace() : 0;
  return (
    <TRScrollView
      contentContainerStyle={[styles.text, { paddingBottom: Metrics.PAGE_PADDING + bottomSpace }]}
      style={isLandscape && styles.besideNotch}
      testID="step-description-screen"
    >
      <TRHtmlRenderer html={NavigationService.getParam(props, 'description')} shouldAdjustImages />
    </TRScrollView>
  );
}

const styles = StyleSheet.create({
  text: { padding: Metrics.PAGE_PADDING },
  besideNotch: { marginHorizontal: DeviceInsets.getHorizontalSpace() },
});
