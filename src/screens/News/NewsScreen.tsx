import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { OutsidePage } from '@/components/media/OutsidePage/OutsidePage';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { DeepLinkService } from '@/modules/deepLinks/DeepLinkService';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';

const renderLoading = () => <TRLoader cover />;

const renderError = () => (
  <View style={styles.error}>
    <TREmptyContent text={t('something_went_wrong')} iconName="fa-solid fa-face-frown" />
  </View>
);

/** The page of a piece of news. Links to the company's own pages open the app's. */
export function NewsScreen({ route }: { route: { params: RouteParams['News'] } }) {
  const isLandscape = Metrics.isLandscape(useScreenOrientation());
  return (
    <View
      style={[styles.page, isLandscape && { paddingHorizontal: DeviceInsets.getHorizontalSpace() }]}
      testID="news-screen-main-container"
    >
      <OutsidePage
        uri={route.params.url}
        openInApp={DeepLinkService.openOwnPage}
        renderLoading={renderLoading}
        renderError={renderError}
        style={styles.page}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  error: { ...StyleSheet.absoluteFill, backgroundColor: defaultColors.foundations.white },
});
