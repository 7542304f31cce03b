import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TRZoomView } from '@/components/media/TRZoomView/TRZoomView';
import { t } from '@/i18n/i18n';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** One picture, to be looked at closely. */
export function ImageScreen(props: { route?: { params?: RouteParams['Image'] } }) {
  const source = NavigationService.getParam(props, 'source');
  const [isLoading, setLoading] = useState(false);
  if (!source) return null;

  return (
    <View style={styles.screen}>
      <TRZoomView style={styles.screen} testID="image-zoom">
        <TRImage
          source={source}
          width="100%"
          height="100%"
          resizeMode="contain"
          placeholderIconName="fa-solid fa-image"
          placeholderIconSize={60}
          shouldDisplayPlaceholderOnError
          shouldDisplayTryAgain
          onLoadStart={() => setLoading(true)}
          onLoadEnd={() => setLoading(false)}
          aria-label={t('image')}
        />
      </TRZoomView>
      {isLoading && (
        <View style={styles.loader}>
          <TRLoader />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  loader: { ...StyleSheet.absoluteFill, zIndex: 10, pointerEvents: 'none' },
});
