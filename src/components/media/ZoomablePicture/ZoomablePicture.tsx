import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TRZoomView } from '@/components/media/TRZoomView/TRZoomView';
import { t } from '@/i18n/i18n';
import type { PictureSource } from '@/platform/pictures/types';

interface ZoomablePictureProps {
  source: PictureSource;
  /** What it shows, for screen readers. */
  label?: string;
}

/** Fills its place with one picture, to be looked at closely. */
export function ZoomablePicture({ source, label = t('image') }: ZoomablePictureProps) {
  const [isLoading, setLoading] = useState(false);
  return (
    <View style={styles.place}>
      <TRZoomView style={styles.place} testID="image-zoom">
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
          aria-label={label}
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
  place: { flex: 1 },
  loader: { ...StyleSheet.absoluteFill, zIndex: 10, pointerEvents: 'none' },
});
