import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRImage } from '@/components/media/TRImage/TRImage';
import school from '@/images/illu/school.png';
import type { PictureSource, PictureViewProps } from '@/platform/pictures/types';
import { defaultColors } from '@/theme/colors';
import { shallowEqual } from '@/utils/shallowEqual';

interface TRImageOverlayProps extends Omit<PictureViewProps, 'source' | 'style'> {
  source?: PictureSource;
  overlayColor?: string;
  /** From 0 to 1. */
  overlayAlpha?: number;
  imageStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A picture under a tinted layer. It fills its parent. */
export const TRImageOverlay = memo(function TRImageOverlay({
  source = school,
  overlayColor = defaultColors.black,
  overlayAlpha = 0.5,
  imageStyle,
  containerStyle,
  onError,
  testID,
  ...props
}: TRImageOverlayProps) {
  return (
    <View style={[styles.frame, containerStyle]} testID={testID}>
      <TRImage
        {...props}
        source={source}
        style={[StyleSheet.absoluteFill, imageStyle]}
        onError={(event) => {
          console.warn('Error in ImageOverlay', event.error, source);
          onError?.(event);
        }}
      />
      <View style={[StyleSheet.absoluteFill, { backgroundColor: overlayColor, opacity: overlayAlpha }]} />
    </View>
  );
}, shallowEqual);

const styles = StyleSheet.create({ frame: { width: '100%', height: '100%', overflow: 'hidden' } });
