import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { usePictureRatio } from '@/components/hooks/usePictureRatio';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { MAX_PICTURE_HEIGHT } from './sizes';

interface PictureTileProps {
  uri: string;
  width: number;
  /** Without it the picture keeps its own proportions. */
  height?: number;
  onPress: () => void;
}

export function PictureTile({ uri, width, height, onPress }: PictureTileProps) {
  const [isLoading, setLoading] = useState(false);
  const ratio = usePictureRatio(height ? '' : uri);
  const shownHeight = height ?? Math.min(width * (ratio ?? 0), MAX_PICTURE_HEIGHT);
  // Its room is known before anything is drawn: nothing moves when the picture comes.
  if (!shownHeight) return null;

  return (
    <TRTouchableOpacity
      role="button"
      aria-label={t('image')}
      disabled={isLoading}
      onPress={onPress}
      style={[styles.tile, { width, height: shownHeight }]}
      testID="message-picture"
    >
      <TRImage
        source={{ uri }}
        width="100%"
        height="100%"
        resizeMode="cover"
        onLoadStart={() => setLoading(true)}
        onLoadEnd={() => setLoading(false)}
      />
      {isLoading && <View style={[StyleSheet.absoluteFill, styles.cover]} />}
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  tile: { borderRadius: Spacing.BORDER_RADIUS, overflow: 'hidden' },
  cover: { backgroundColor: defaultColors.foundations.miscellaneous.overlay },
});
