import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRImage } from '@/components/media/TRImage/TRImage';
import type { PictureSource } from '@/platform/pictures/types';
import { Metrics } from '@/theme/Metrics';

/** The side of the picture's square. */
export const IMAGE_SIZE = 36;

interface TRItemHeading2Props {
  image?: PictureSource;
  imageSize?: number;
  title: string;
  subtitle?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A small picture beside a title and a subtitle. */
export const TRItemHeading2 = memo(function TRItemHeading2({
  image,
  imageSize = IMAGE_SIZE,
  title,
  subtitle,
  containerStyle,
}: TRItemHeading2Props) {
  return (
    <View style={[styles.row, containerStyle]}>
      {image !== undefined && <TRImage source={image} width={imageSize} height={imageSize} />}
      <View style={styles.texts}>
        <TRStyledText type="semiBold" numberOfLines={3}>
          {title}
        </TRStyledText>
        {subtitle ? <TRStyledText numberOfLines={3}>{subtitle}</TRStyledText> : null}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  texts: { flex: 1 },
});
