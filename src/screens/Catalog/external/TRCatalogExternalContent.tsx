import { View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { stripStyles } from '@/components/courses/TRCatalogTrainingListHorizontal/stripStyles';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { ExternalContent } from '@/modules/catalog/types';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { bannerStyles, PICTURE_HEIGHT } from './bannerStyles';
import { getBannerPicture } from './pictures';
import { TRCatalogExternalContentLoader } from './TRCatalogExternalContentLoader';

interface TRCatalogExternalContentProps {
  data: readonly ExternalContent[];
  listPaddingHorizontal: number;
  isLoading: boolean;
}

const TEXTS = { udemy: 'go_to_catalog.udemy', edFlex: 'go_to_catalog.edflex' } as const;

const open = ({ type, url }: ExternalContent) =>
  NavigationService.navigate('WebView', { uri: url, title: type, useCookies: true });

/** A banner for each other provider whose catalogue the company offers. */
export function TRCatalogExternalContent({ data, listPaddingHorizontal, isLoading }: TRCatalogExternalContentProps) {
  const isLandscape = useIsLandscape();
  const width = useScreenDimensions().screenWidth - 2 * listPaddingHorizontal;

  if (isLoading) return <TRCatalogExternalContentLoader width={width} />;
  if (data.length === 0) return null;

  const renderItem = ({ item }: { item: ExternalContent }) => (
    <TRTouchableOpacity
      role="button"
      onPress={() => open(item)}
      style={[bannerStyles.banner, item !== data.at(-1) && stripStyles.spaced, { width }]}
    >
      <TRImage source={getBannerPicture(item.type, isLandscape)} width="100%" height={PICTURE_HEIGHT} />
      <View style={bannerStyles.strip}>
        <TRStyledText type="sBold" color="primary">
          {toCapitals(t(TEXTS[item.type]))}
        </TRStyledText>
      </View>
    </TRTouchableOpacity>
  );

  return (
    <View style={stripStyles.strip} testID="component_catalog_training_list_horizontal_external_content">
      <TRFlatList
        horizontal
        data={data}
        renderItem={renderItem}
        keyExtractor={typeOf}
        style={bannerStyles.banners}
        scrollEnabled={data.length > 1}
        paddingHorizontal={listPaddingHorizontal}
        // The page's own padding keeps clear of a notch.
        useSafeAreaViewInLandscape={false}
      />
    </View>
  );
}

const typeOf = ({ type }: ExternalContent) => type;
