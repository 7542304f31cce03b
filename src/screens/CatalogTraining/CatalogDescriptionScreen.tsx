import { StyleSheet } from 'react-native';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { fullDescriptionGenerator } from '@/modules/catalogTraining/selectors';
import { useIsConnected } from '@/modules/connection/selectors';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** All that is written about a course, with its film. */
export function CatalogDescriptionScreen({ route }: { route: { params: RouteParams['CatalogDescription'] } }) {
  const description = useOwnSelector(fullDescriptionGenerator, route.params.trainingId);
  const orientation = useScreenOrientation();
  const bottomSpace = useIsConnected() ? DeviceInsets.getBottomSpace() : 0;
  return (
    <TRScrollView
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={[styles.text, { paddingBottom: Metrics.PAGE_PADDING + bottomSpace }]}
      style={Metrics.isLandscape(orientation) && styles.besideNotch}
      testID="catalog-description"
    >
      <TRHtmlRenderer
        html={description}
        mediaMaxWidth={Metrics.getMediaMaxWidth(orientation)}
        shouldAdjustImages
        shouldNavigateToImageOnPress
      />
    </TRScrollView>
  );
}

const styles = StyleSheet.create({
  text: { padding: Metrics.PAGE_PADDING },
  besideNotch: { marginHorizontal: DeviceInsets.getHorizontalSpace() },
});
