import { StyleSheet, View } from 'react-native';
import { OutsidePage } from '@/components/media/OutsidePage/OutsidePage';
import { renderPageError } from '@/components/media/OutsidePage/renderPageError';
import { DeepLinkService } from '@/modules/deepLinks/DeepLinkService';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { DeviceInsets } from '@/theme/DeviceInsets';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** The page of a piece of news. Links to the company's own pages open the app's. */
export function NewsScreen({ route }: { route: { params: RouteParams['News'] } }) {
  const isLandscape = useIsLandscape();
  return (
    <View
      style={[styles.page, isLandscape && { paddingHorizontal: DeviceInsets.getHorizontalSpace() }]}
      testID="news-screen-main-container"
    >
      <OutsidePage
        uri={route.params.url}
        openInApp={DeepLinkService.openOwnPage}
        renderError={renderPageError}
        style={styles.page}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
