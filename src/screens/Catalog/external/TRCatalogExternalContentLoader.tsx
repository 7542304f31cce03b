import { StyleSheet, View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { stripStyles } from '@/components/courses/TRCatalogTrainingListHorizontal/stripStyles';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import { bannerStyles, PICTURE_HEIGHT } from './bannerStyles';

const TEXT_SHARE = device.isTablet() ? 1 / 4 : 1 / 2;

export const TRCatalogExternalContentLoader = ({ width }: { width: number }) => (
  <View
    style={[stripStyles.strip, bannerStyles.banner, styles.centred, { width }]}
    aria-hidden
    testID="catalog_external_content_loader"
  >
    <TRShimmer width="100%" height={PICTURE_HEIGHT} borderRadius={0} />
    <View style={bannerStyles.strip}>
      <TRShimmer width={width * TEXT_SHARE} height={15} borderRadius={Spacing.BORDER_RADIUS} />
    </View>
  </View>
);

const styles = StyleSheet.create({ centred: { alignSelf: 'center' } });
